import { Configuration, flavourRow } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import { flavour } from '@/platform/app/build'

/** The page for each kind of app. Staff accounts are activated elsewhere. */
const pages = { Customer: Configuration.ActivationCustomer, Agent: Configuration.Activation }

/** The id of the bank's page on which the user activates a new account. */
export const activationPage = (readOwn(pages, flavourRow(flavour).family ?? '') as string | undefined) ?? ''
