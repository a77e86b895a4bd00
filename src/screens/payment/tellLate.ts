import { totalOf } from '@/banking/payment/amounts'
import { onlyShows } from '@/banking/payment/roadOf'
import { statusAfter } from '@/banking/payment/outcome'
import type { PaymentPage } from '@/banking/payment/types'
import type { Stop } from '@/banking/payment/walk'
import { money } from '@/store/bindings'
import { tellStatus } from '@/widgets/receipt/tellStatus'

/** Tells how a payment went whose screen has gone meanwhile, such as by the end of the session. */
export function tellLate({ halt, transaction }: Stop, page: PaymentPage) {
  if (!transaction.answer || onlyShows(page, transaction)) return
  const { page_title, flow } = page
  const total = totalOf({ transaction, deductAmount: flow.deductAmount })
  const amount = total?.gt(0) ? money(total, { grouped: true, code: 'after' }) : ''
  tellStatus(statusAfter(halt), page_title, amount)
}
