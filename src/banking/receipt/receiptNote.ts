import { asText } from '@/core/values/convert'
import type { Wording } from '@/core/text/markup'
import { formatWording } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { isLost, OFFLINE } from '@/network/answer'
import { reasonText } from '@/network/judge'
import { getCurrencyCode } from '@/store/bindings'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { walletChange } from '../payment/amounts'
import { readDisplayValue, valuesForTexts } from './receiptRows'
import { paymentStates } from './receiptStates'
import { hasTokenMessage } from './receiptToken'
import type { PaymentStatus, Transaction } from '../payment/types'

const templates = {
  success: 'receipt.transactionNoteSuccess',
  failed: 'receipt.transactionNoteFailed',
  pending: 'receipt.transactionNotePending',
} as const

type Payment = Readonly<{
  transaction: Transaction
  status: PaymentStatus
  serviceName: string
  /** Whether the wallet pays. */
  deductAmount: boolean
  /** Whether the payment uses the national scheme. Then the bank's own message comes first. */
  isOfScheme?: boolean
}>

const orDash = (value: unknown) => (isEmpty(value) ? '-' : wordsOf(value))

/** The app's own sentence about the payment. `hasTitle` means that the receipt's header has already named the result. */
function usualNote(payment: Payment, hasTitle: boolean): Wording {
  const { transaction, status, serviceName, deductAmount } = payment
  const { request, answer } = transaction
  const total = walletChange(payment)
  const reason = status === 'failed' && reasonText(answer?.errCode)
  if (reason) return reason
  // The sentence about a success says how much was paid. Whoever orders a cheque book pays nothing.
  if (status === 'success' && !total?.gt(0)) return hasTitle ? '' : text(paymentStates.success.header.title)
  // The user could think that a pending payment was lost, and pay again.
  const advice = status === 'pending' ? ` ${text('receipt.checkPassbook')}` : ''
  return formatWording(text(templates[status]) + advice, {
    serviceName,
    creditDebit: text(deductAmount ? 'passbook.debited' : 'passbook.credited'),
    trnAmount: total
      ? `${total.toFixed()} ${isEmpty(request.currency) ? getCurrencyCode() : asText(request.currency)}`
      : '-',
    mobile: orDash(readDisplayValue(transaction, isEmpty(request.toUser) ? 'mobile' : 'toUser')),
    message: orDash(answer?.message),
  })
}

/** One sentence about the result of the payment. For a success, the page may configure its own, or none. */
export function receiptNote({ header, transaction: settings, note }: ReceiptConfiguration, payment: Payment): Wording {
  const hasTitle = !isObjectEmpty(header)
  const hasToken = hasTokenMessage(settings?.displayAsCode)
  if (payment.status !== 'success' || (!hasToken && isObjectEmpty(settings))) {
    const { answer } = payment.transaction
    const isFromBank = answer && answer.errCode !== OFFLINE && !isLost(answer)
    return payment.isOfScheme && isFromBank && !isEmpty(answer.message)
      ? asText(answer.message)
      : usualNote(payment, hasTitle)
  }
  const entry = hasToken ? note : settings?.transactionNote
  if (!entry) return ''
  if (entry.default) return usualNote(payment, hasTitle)
  const values = { ...valuesForTexts(payment.transaction), amount: walletChange(payment)?.toFixed() ?? '-' }
  return formatWording(entry.custom ?? '', values, wordsOf)
}
