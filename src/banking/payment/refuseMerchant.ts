import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { refuse } from './decideOutcome'
import type { Refuse } from './decideOutcome'

/** The page that gives a payment to a shop back. */
export const REFUND_PAGE = '101Z8'

/**
 * With a code of the national scheme, a payment and its refund end in a receipt even if they are refused: both sides stand
 * at the counter. Not so if the bank has a reason of its own, which the user can do something about.
 */
export const refuseMerchant: Refuse = (payment) => {
  const { answer, page } = payment
  const read = (path: string) => readText(getValueUsingKey(path, answer))
  if (read('data.additionalResponseCode') === '1') return refuse(payment)
  const isOver = read('data.service') === 'MMQR_MERCHANT_PAYMENT' || page.page_id === REFUND_PAGE
  return isOver ? { to: 'receipt', status: 'failed' } : { ...refuse(payment), isStepBack: true }
}
