import { Configuration, flavourRow } from '@/core/constants'
import { flavour } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'

type Pages = Readonly<{ login: string; loginAgain: string }>

/** Ids of the bank's pages by the kind of app. */
const byFamily: Readonly<Record<string, Pages>> = {
  Customer: {
    login: Configuration.LoginCustomer,
    loginAgain: Configuration.LoginWithBiomatricCustomer,
  },
  Agent: {
    login: Configuration.Login,
    loginAgain: Configuration.LoginWithBiomatric,
  },
  CSR: { login: Configuration.LoginCSR, loginAgain: Configuration.LoginWithBiomatricCSR },
}
const none: Pages = { login: '', loginAgain: '' }

export const pages = byFamily[flavourRow(flavour).family ?? ''] ?? none

/** If the phone knows the last user, the page doesn't ask for the number. */
export const loginPage = () => (AppCache.get('LOGINUSERNAME') ? pages.loginAgain : pages.login)
