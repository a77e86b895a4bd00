import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { refuse } from './decideOutcome'
import type { Refuse } from './decideOutcome'

/** The page for refunding a payment to a shop. */
export const REFUND_PAGE = '101Z8'

/**
 * Decides what happens when the bank refuses a payment in the national scheme. Payments to shops and refunds end with a
 * receipt, which the shop may want to see. But a reason that the user can do something about is shown instead.
 */
export const refuseMerchant: Refuse = (payment) => {
  const { answer, page } = payment
  const read = (path: string) => readText(getValueUsingKey(path, answer))
  if (read('data.additionalResponseCode') === '1') return refuse(payment)
  const isOver = read('data.service') === 'MMQR_MERCHANT_PAYMENT' || page.page_id === REFUND_PAGE
  return isOver ? { to: 'receipt', status: 'failed' } : { ...refuse(payment), backTo: 'previous' }
}
