import { readReceipt } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import type { Transaction } from '../payment/types'
import { isMoney, isTotal } from './receiptRows'

type Sent = Pick<Transaction, 'request' | 'words' | 'hiddenRequest'>

/** What a page lists above its total. Where nothing is called `amount`, all that it lists is paid. */
function listedNames(configured: SavedData, sent: Sent) {
  const rows = readReceipt(configured)?.transaction?.details ?? []
  const end = Object.hasOwn(sent.request, 'amount') ? rows.findLastIndex((row) => isTotal(row, sent)) : rows.length
  const lines = rows.slice(0, Math.max(end, 0)).filter((row) => !row.isFromResponse && !isTotal(row, sent))
  return lines.map(({ value = '' }) => value)
}

/** The amounts that are paid besides `amount`, such as a tip: confirmation and receipt add them up. */
export function addedAmounts(pages: readonly SavedData[], sent: Sent, notAdded: readonly string[]) {
  const names = new Set(pages.flatMap((configured) => listedNames(configured, sent)))
  const leftOut = ['amount', ...notAdded, ...Object.keys(sent.hiddenRequest)]
  return [...names].filter((name) => !leftOut.includes(name) && isMoney(sent, name))
}
