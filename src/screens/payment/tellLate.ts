import { paymentStatusOf } from '@/banking/payment/decideOutcome'
import type { PaymentPage } from '@/banking/payment/types'
import type { Stop } from '@/banking/payment/walk'
import { tellStatus } from '@/widgets/receipt/tellStatus'

/** Tells how a payment went whose screen has gone meanwhile, such as by the end of the session. */
export function tellLate({ halt, transaction: { answer } }: Stop, { page_title }: PaymentPage) {
  if (!answer) return
  tellStatus(halt.to === 'refused' ? 'failed' : halt.to === 'gateway' ? 'pending' : paymentStatusOf(answer), page_title)
}
