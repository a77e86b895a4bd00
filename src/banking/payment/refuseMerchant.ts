import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { refuse } from './decideOutcome'
import type { Refuse } from './decideOutcome'

/** The page that refunds a payment to a shop. */
export const REFUND_PAGE = '101Z8'

/**
 * Decides what happens when the bank refuses a payment in the national scheme. Payments to shops and refunds end with a
 * receipt, since the shop wants to see it, too. But if the bank gives a reason that the user can change, the app shows
 * that.
 */
export const refuseMerchant: Refuse = (payment) => {
  const { answer, page } = payment
  const read = (path: string) => readText(getValueUsingKey(path, answer))
  if (read('data.additionalResponseCode') === '1') return refuse(payment)
  const isOver = read('data.service') === 'MMQR_MERCHANT_PAYMENT' || page.page_id === REFUND_PAGE
  return isOver ? { to: 'receipt', status: 'failed' } : { ...refuse(payment), isStepBack: true }
}
