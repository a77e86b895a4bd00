import { isRecord, readOwn } from '@/core/values/objects'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import { describedName } from '../payment/callerValues'
import type { Transaction } from '../payment/types'
import { isMoneyRow, isTotal } from './receiptRows'

type Sent = Pick<Transaction, 'request' | 'displayValues' | 'hiddenRequest'>

const hasAmount = ({ request }: Sent) => Object.hasOwn(request, 'amount')

/**
 * What a page lists above its total. Others than `amount` only count with it: alone, they say the same in other words.
 */
function listedNames(configured: SavedData, sent: Sent) {
  const rows = readReceipt(configured)?.transaction?.details ?? []
  const end = rows.findLastIndex((row) => isTotal(row, sent))
  const lines = rows.slice(0, Math.max(end, 0)).filter((row) => !row.isFromResponse && !isTotal(row, sent))
  const names = lines.map(({ value = '' }) => value)
  return !hasAmount(sent) || names.includes('amount') ? names : []
}

/** Whether a chosen item says so of itself, such as its price. */
const isOfChoice = ({ request }: Sent, name: string) =>
  describedName(name) !== name && isRecord(readOwn(request, `${describedName(name)}Data`))

/** The amounts that are paid besides `amount` or in its place, such as a tip: confirmation and receipt add them up. */
export function addedAmounts(pages: readonly SavedData[], sent: Sent, notAdded: readonly string[]) {
  const names = new Set(pages.flatMap((configured) => listedNames(configured, sent)))
  const leftOut = ['amount', ...notAdded, ...Object.keys(sent.hiddenRequest)]
  return [...names].filter(
    (name) => !leftOut.includes(name) && isMoneyRow(sent, name) && !(hasAmount(sent) && isOfChoice(sent, name)),
  )
}
