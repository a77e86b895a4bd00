import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { ReceiptConfiguration, ReceiptDetail } from '@/forms/options/receiptOptions'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { readRequestAmount } from '../payment/amounts'
import type { Transaction } from '../payment/types'
import { readDisplayValue } from './receiptRows'

/** The code that the receipt shows, if it is a text and not a picture. */
function codeLine({ fieldConfiguration, transaction: shown }: ReceiptConfiguration, answer: Transaction['answer']) {
  const { label, value } = fieldConfiguration?.code ?? {}
  const isPicture = shown?.details?.some((row) => row.showQrCode && row.value === `data.${value}`)
  return label && value && !isPicture ? [{ label, value, display: readText(readOwn(answer?.data, value)) }] : []
}

/**
 * A value as it was sent, and as the user saw it. `amount` stays a number, even if it has a label. The prices of several
 * ticked items are one amount.
 */
function paidValue(transaction: Transaction, name: string) {
  const sent = readOwn(transaction.request, name)
  const amount = name === 'amount' ? readRequestAmount(sent) : undefined
  const displayed = amount ? (Array.isArray(sent) ? amount.toFixed() : sent) : readDisplayValue(transaction, name)
  return { sent, display: isEmpty(displayed) ? undefined : wordsOf(displayed) }
}

/**
 * The lines of a receipt that a repeated payment sends again: those that the user has filled in. The bank calculates
 * others, such as fee and total, each time.
 */
export function repeatedLines(
  receipt: ReceiptConfiguration,
  transaction: Transaction,
  showsCodes: boolean,
): readonly ReceiptDetail[] {
  const { answer, request, requestTransactionId } = transaction
  const typed = (receipt.transaction?.details ?? []).filter(({ isFromResponse }) => !isFromResponse)
  // A receipt may show only the total, or the amount from the bank's answer.
  const lacksAmount = readRequestAmount(request.amount)?.gt(0) && !typed.some(({ value }) => value === 'amount')
  const amount: ReceiptDetail = { label: text('common.amount'), value: 'amount' }
  const lines = [...typed, ...(lacksAmount ? [amount] : [])]
    .map((row) => ({ ...row, ...paidValue(transaction, row.value ?? '') }))
    // With the idempotency key of this payment, the bank would ignore each repetition.
    .filter(({ sent }) => requestTransactionId === undefined || sent !== requestTransactionId)
  return [...lines, ...(showsCodes ? codeLine(receipt, answer) : [])].filter(({ display }) => !isEmpty(display))
}
