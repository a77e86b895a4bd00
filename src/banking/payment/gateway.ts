import { originOf } from '@/core/text/links'
import { readPaymentStatus } from '@/core/money/statuses'
import { parseJson } from '@/core/values/json'
import { isRecord } from '@/core/values/objects'
import { getWebPageUrl } from '@/network/context'
import { gatewayOrigins } from '@/platform/app/build'
import type { Outcome } from './outcome'
import { getRedirectionConfiguration } from './redirection'
import { sentRequest } from './sentRequest'
import type { PaymentPage, Transaction } from './types'

/** The message that another company's payment page sends to the app when the payment has ended. */
export type PaymentGatewayMessage = Readonly<Record<string, unknown>>

/** Reads a message of such a page. Pages send many messages, but only "PGUpdate" is about the payment. */
export function readGatewayMessage(text: string): PaymentGatewayMessage | undefined {
  try {
    const message = parseJson(text)
    return isRecord(message) && message.action === 'PGUpdate' ? message : undefined
  } catch {
    return undefined
  }
}

/** Whether the app trusts a page of this origin to tell how the payment went. `address` is the page that the bank named. */
const isTrusted = (origin: string, address: string) =>
  origin !== '' && [address, getWebPageUrl(), ...gatewayOrigins()].map(originOf).includes(origin)

type GatewayReply = Readonly<{ message: PaymentGatewayMessage; origin: string; address: string }>

/** Decides what happens after the message. If the app doesn't trust the page, the payment is pending. */
export function decideGateway(
  { message, origin, address }: GatewayReply,
  page: PaymentPage,
  transaction: Transaction,
): Outcome {
  const status = isTrusted(origin, address) ? readPaymentStatus(message.responseCode) : undefined
  if (status !== 'success') return { to: 'result', status: status ?? 'pending' }
  const next = getRedirectionConfiguration(page, sentRequest(transaction), message)
  return next ? { to: 'screen', status: 'success', next } : { to: 'result', status: 'success' }
}
