import { readText, readValue } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { ReceiptConfiguration, ReceiptDetail } from '@/forms/options/receiptOptions'
import { isAmount } from '@/forms/page/inputs/text'
import { readAmount } from '@/store/bindings'
import type { Transaction } from '../payment/types'
import { readRequest } from './receiptRows'

/** The code that the receipt shows, if it can be read: most are pictures. */
function codeLine({ fieldConfiguration, transaction: shown }: ReceiptConfiguration, answer: Transaction['answer']) {
  const { label, value } = fieldConfiguration?.code ?? {}
  const isPicture = shown?.details?.some((row) => row.showQrCode && row.value === `data.${value}`)
  return label && value && !isPicture ? [{ label, value, display: readText(readOwn(answer?.data, value)) }] : []
}

/** What the user has chosen, by its name; an amount as the number that the bank is to move, whatever it is called. */
function repeated(request: Transaction['request'], name: string) {
  const value = readOwn(request, name)
  return readValue(isAmount(name) && readAmount(value) ? value : readRequest(request, name))
}

/**
 * What is to be repeated of a payment: the lines of its receipt that the user has filled in. What it came to in the end,
 * such as fee and total, the bank works out each time.
 */
export function repeatedLines(
  receipt: ReceiptConfiguration,
  { request, answer }: Transaction,
  showsCodes: boolean,
): readonly ReceiptDetail[] {
  const lines = (receipt.transaction?.details ?? []).map((row) => ({
    ...row,
    display: row.isFromResponse ? undefined : repeated(request, row.value ?? ''),
  }))
  return [...lines, ...(showsCodes ? codeLine(receipt, answer) : [])].filter(({ display }) => !isEmpty(display))
}
