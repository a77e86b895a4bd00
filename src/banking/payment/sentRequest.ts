import type { Transaction } from './types'

/** The `data` of every call, and what a next screen gets to know of it. */
export const sentRequest = ({ request, switched }: Transaction): Transaction['request'] => ({ ...request, ...switched })
