import { createIdempotencyKey } from '@/banking/payment/idempotencyKey'
import type { NextAction } from '@/banking/payment/steps/step'
import type { Transaction } from '@/banking/payment/types'
import { createValue } from '@/navigation/value'
import { isLost } from '@/network/answer'
import type { View } from './views'

/** What is sent, without the idempotency key. */
const contentOf = ({ request, requestTransactionId: key }: Transaction) =>
  JSON.stringify(request, (_, value: unknown) => (value === key ? undefined : value))

/**
 * Decides which idempotency key the next payment on a screen gets. If it had the key of a paid one, the bank would take it for
 * a repetition, and move no money. So each answer brings a new key, with two exceptions: a payment keeps its key while the
 * user corrects it after a refusal, and if they send it again unchanged after a lost answer.
 */
export function createPaymentKeys() {
  const next = createValue(createIdempotencyKey())
  /** The answer to this payment was lost. The bank may have made it, and must not make it twice. */
  let lost: Transaction | undefined
  return {
    /** The key of the next payment, unless that repeats the lost one. */
    next,
    keyOf: (payment: Transaction) =>
      lost && contentOf(payment) === contentOf(lost) ? lost.requestTransactionId : next.get(),
    /** Records how a payment goes on, and what the user sees now. */
    record(payment: Transaction, { to }: NextAction, view?: View) {
      const { answer } = payment
      if (to !== 'refused') lost = undefined
      else if (answer && isLost(answer)) lost = payment
      // Without a receipt, the user can correct the refused payment.
      else if (view?.name !== 'receipt') return
      if (answer) next.set(createIdempotencyKey())
    },
  }
}

export type PaymentKeys = ReturnType<typeof createPaymentKeys>
