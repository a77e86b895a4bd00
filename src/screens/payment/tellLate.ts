import { totalOf } from '@/banking/payment/amounts'
import { statusAfter } from '@/banking/payment/outcome'
import type { PaymentPage } from '@/banking/payment/types'
import type { Stop } from '@/banking/payment/walk'
import { formatNumber, getCurrencyCode } from '@/store/bindings'
import { tellStatus } from '@/widgets/receipt/tellStatus'

/** Tells how a payment went whose screen has gone meanwhile, such as by the end of the session. */
export function tellLate({ halt, transaction }: Stop, { page_title, flow }: PaymentPage) {
  if (!transaction.answer) return
  const total = totalOf({ transaction, deductAmount: flow.deductAmount })
  const amount = total.gt(0) ? `${formatNumber(total)} ${getCurrencyCode()}` : ''
  tellStatus(statusAfter(halt) ?? 'pending', page_title, amount)
}
