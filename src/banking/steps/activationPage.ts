import { Configuration, flavourRow } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import { flavour } from '@/platform/app/build'

/** By the kind of app. Staff accounts are activated elsewhere. */
const pages = { Customer: Configuration.ActivationCustomer, Agent: Configuration.Activation }

/** Id of the bank's page on which a new account comes to life. */
export const activationPage = (readOwn(pages, flavourRow(flavour).family ?? '') as string | undefined) ?? ''
