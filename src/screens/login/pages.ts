import { Configuration, flavourRow } from '@/core/constants'
import { flavour } from '@/platform/app/build'

type Pages = Readonly<{ login: string; loginAgain: string; activation: string }>

/** Ids of the bank's pages by the kind of app. Staff accounts are activated elsewhere. */
const byFamily: Readonly<Record<string, Pages>> = {
  Customer: {
    login: Configuration.LoginCustomer,
    loginAgain: Configuration.LoginWithBiomatricCustomer,
    activation: Configuration.ActivationCustomer,
  },
  Agent: {
    login: Configuration.Login,
    loginAgain: Configuration.LoginWithBiomatric,
    activation: Configuration.Activation,
  },
  CSR: { login: Configuration.LoginCSR, loginAgain: Configuration.LoginWithBiomatricCSR, activation: '' },
}
const none: Pages = { login: '', loginAgain: '', activation: '' }

export const pages = byFamily[flavourRow(flavour).family ?? ''] ?? none
