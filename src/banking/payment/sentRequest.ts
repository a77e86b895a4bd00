import type { Transaction } from './types'

/** The request as the bank and the next screen get it. If an agent serves a customer, both have changed places in it. */
export const sentRequest = ({ request, switched }: Transaction): Transaction['request'] => ({ ...request, ...switched })
