import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { ReceiptConfiguration, ReceiptDetail } from '@/forms/page/receiptOptions'
import type { Transaction } from '../payment/types'
import { readRequest } from './receiptRows'

/**
 * What is to be repeated of a payment: the lines of its receipt that the user has filled in. What it came to in the end,
 * such as fee and total, the bank works out each time.
 */
export const repeatedLines = (
  { transaction: shown }: ReceiptConfiguration,
  { request }: Transaction,
): readonly ReceiptDetail[] =>
  (shown?.details ?? [])
    .map((row) => ({
      ...row,
      display: row.isFromResponse ? undefined : readText(readRequest(request, row.value ?? '')),
    }))
    .filter(({ display }) => !isEmpty(display))
