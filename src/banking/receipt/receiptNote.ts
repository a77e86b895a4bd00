import { asText } from '@/core/values/convert'
import type { Wording } from '@/core/text/markup'
import { formatWording } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { OFFLINE } from '@/network/answer'
import { reasonText } from '@/network/judge'
import { getCurrencyCode } from '@/store/bindings'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { walletChange } from '../payment/amounts'
import { readShown } from './receiptRows'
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
  /** Then the bank's own words come first. */
  isOfScheme?: boolean
}>

const orDash = (value: unknown) => (isEmpty(value) ? '-' : wordsOf(value))

function usualNote(payment: Payment): Wording {
  const { transaction, status, serviceName, deductAmount } = payment
  const { request, answer } = transaction
  const total = walletChange(payment)
  const reason = status === 'failed' && reasonText(answer?.errCode)
  if (reason) return reason
  // Whoever takes it for lost would pay twice.
  const advice = status === 'pending' ? ` ${text('receipt.checkPassbook')}` : ''
  return formatWording(text(templates[status]) + advice, {
    serviceName,
    creditDebit: text(deductAmount ? 'passbook.debited' : 'passbook.credited'),
    trnAmount: total
      ? `${total.toFixed()} ${isEmpty(request.currency) ? getCurrencyCode() : asText(request.currency)}`
      : '-',
    mobile: orDash(readShown(transaction, isEmpty(request.toUser) ? 'mobile' : 'toUser')),
    message: orDash(answer?.message),
  })
}

/** How the payment went, in one sentence. The bank may word that of a success, or leave it out. */
export function receiptNote({ transaction: settings, note }: ReceiptConfiguration, payment: Payment): Wording {
  const hasToken = hasTokenMessage(settings?.displayAsCode)
  if (payment.status !== 'success' || (!hasToken && isObjectEmpty(settings))) {
    const { message, errCode } = payment.transaction.answer ?? {}
    const isBanks = payment.isOfScheme && !isEmpty(message) && errCode !== OFFLINE
    return isBanks ? asText(message) : usualNote(payment)
  }
  const entry = hasToken ? note : settings?.transactionNote
  if (!entry) return ''
  if (entry.default) return usualNote(payment)
  const values = { ...payment.transaction.request, amount: walletChange(payment)?.toFixed() ?? '-' }
  return formatWording(entry.custom ?? '', values, wordsOf)
}
