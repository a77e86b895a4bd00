import { isRecord, readOwn } from '@/core/values/objects'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import type { Transaction } from '../payment/types'
import { isMoneyRow, isTotal } from './receiptRows'

type Sent = Pick<Transaction, 'request' | 'displayValues' | 'hiddenRequest'>

const hasAmount = ({ request }: Sent) => Object.hasOwn(request, 'amount')

/**
 * The names of the values that a page lists above its total. If the request has an `amount` that isn't among them, the
 * listed ones only repeat it under other names, so none is returned.
 */
function listedNames(configured: SavedData, sent: Sent) {
  const rows = readReceipt(configured)?.transaction?.details ?? []
  const end = rows.findLastIndex((row) => isTotal(row, sent))
  const lines = rows.slice(0, Math.max(end, 0)).filter((row) => !row.isFromResponse && !isTotal(row, sent))
  const names = lines.map(({ value = '' }) => value)
  return !hasAmount(sent) || names.includes('amount') ? names : []
}

/** With these endings, a name describes another value: "planLabel" describes "plan". */
const DESCRIBING_ENDING = /(Label|Data|DisplayAmount|Description|Product|Service|Value)$/

/** Whether the value belongs to a chosen item, such as its price. */
const describesChoice = ({ request }: Sent, name: string) =>
  DESCRIBING_ENDING.test(name) && isRecord(readOwn(request, `${name.replace(DESCRIBING_ENDING, '')}Data`))

/** The names of the amounts that are paid in addition to `amount` or instead of it, such as a tip. */
export function addedAmounts(pages: readonly SavedData[], sent: Sent, amountsNotAdded: readonly string[]) {
  const names = new Set(pages.flatMap((configured) => listedNames(configured, sent)))
  const excluded = ['amount', ...amountsNotAdded, ...Object.keys(sent.hiddenRequest)]
  return [...names].filter(
    (name) => !excluded.includes(name) && isMoneyRow(sent, name) && !(hasAmount(sent) && describesChoice(sent, name)),
  )
}
