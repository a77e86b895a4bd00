import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { ReceiptConfiguration, ReceiptDetail } from '@/forms/options/receiptOptions'
import { isAmount } from '@/forms/page/inputs/text'
import { wordsOf } from '@/localisation/localised'
import { readAmount } from '@/store/bindings'
import type { Transaction } from '../payment/types'
import { readRequest } from './receiptRows'

/** The code that the receipt shows, if it can be read: most are pictures. */
function codeLine({ fieldConfiguration, transaction: shown }: ReceiptConfiguration, answer: Transaction['answer']) {
  const { label, value } = fieldConfiguration?.code ?? {}
  const isPicture = shown?.details?.some((row) => row.showQrCode && row.value === `data.${value}`)
  return label && value && !isPicture ? [{ label, value, display: readText(readOwn(answer?.data, value)) }] : []
}

/** What was paid with, and how the user has read it. An amount stays a number, whatever it is called. */
function repeated({ request, displayValues }: Transaction, name: string) {
  const sent = readOwn(request, name)
  const isMoney = isAmount(name) && readAmount(sent) !== undefined
  const read = isMoney ? sent : readOwn(displayValues, name) || readRequest(request, name)
  return { sent, display: isEmpty(read) ? undefined : wordsOf(read) }
}

/**
 * What is to be repeated of a payment: the lines of its receipt that the user has filled in. What it came to in the
 * end, such as fee and total, the bank works out each time.
 */
export function repeatedLines(
  receipt: ReceiptConfiguration,
  transaction: Transaction,
  showsCodes: boolean,
): readonly ReceiptDetail[] {
  const { answer, requestTransactionId } = transaction
  const typed = (receipt.transaction?.details ?? []).filter(({ isFromResponse }) => !isFromResponse)
  const lines = typed
    .map((row) => ({ ...row, ...repeated(transaction, row.value ?? '') }))
    // With the id of this payment, the bank would take each repetition for the same one.
    .filter(({ sent }) => requestTransactionId === undefined || sent !== requestTransactionId)
  return [...lines, ...(showsCodes ? codeLine(receipt, answer) : [])].filter(({ display }) => !isEmpty(display))
}
