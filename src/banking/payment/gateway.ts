import { originOf } from '@/core/text/links'
import { readPaymentStatus } from '@/core/money/statuses'
import { isRecord } from '@/core/values/objects'
import { getWebPageUrl } from '@/network/context'
import { gatewayOrigins } from '@/platform/app/build'
import type { Outcome } from './outcome'
import { getRedirectionConfiguration } from './redirection'
import { sentRequest } from './sentRequest'
import type { PaymentPage, Transaction } from './types'

/** What a payment page says when the payment has ended. */
export type PaymentGatewayMessage = Readonly<Record<string, unknown>>

/** Pages say many things to the window round them; only "PGUpdate" is about the payment. */
export function readGatewayMessage(text: string): PaymentGatewayMessage | undefined {
  try {
    const message: unknown = JSON.parse(text)
    return isRecord(message) && message.action === 'PGUpdate' ? message : undefined
  } catch {
    return undefined
  }
}

/** Whether a page of this origin may say how a payment went that was sent to the address. */
const isTrusted = (origin: string, address: string) =>
  origin !== '' && [address, getWebPageUrl(), ...gatewayOrigins()].map(originOf).includes(origin)

type GatewayReply = Readonly<{ message: PaymentGatewayMessage; origin: string; address: string }>

/** What follows the message. Unless the page may be believed, nobody knows yet how the payment went. */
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
