import { walletChange } from '@/banking/payment/amounts'
import { paysNothing } from '@/banking/payment/paymentSteps'
import { statusAfter } from '@/banking/payment/outcome'
import type { PaymentPage } from '@/banking/payment/types'
import type { StepsResult } from '@/banking/payment/runSteps'
import { money } from '@/store/bindings'
import { alertPaymentStatus } from '@/widgets/receipt/alertPaymentStatus'

/** Shows the result of a payment whose screen has closed before the answer, such as after a logout. */
export function alertLatePayment({ nextAction, transaction }: StepsResult, page: PaymentPage) {
  if (!transaction.answer || paysNothing(page, transaction)) return
  const { page_title, flow } = page
  const total = walletChange({ transaction, deductAmount: flow.deductAmount })
  const amount = total?.gt(0) ? money(total, { grouped: true, code: 'after' }) : ''
  alertPaymentStatus(statusAfter(nextAction), page_title, amount)
}
