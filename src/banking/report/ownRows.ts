import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from './layout'

const records = (list: readonly unknown[]) => list.filter(isRecord)

/** Rows that aren't under a name of their kind: a list, lists side by side, or one record. */
function rowsOf(data: unknown): readonly HistoryRow[] {
  if (Array.isArray(data)) return records(data)
  if (!isRecord(data)) return []
  const members = Object.values(data)
  const lists = members.filter(Array.isArray)
  if (lists.length > 0) return records(lists.flat())
  // A record that says nothing itself, such as one with an empty place for the accounts, is no row.
  return members.some((one) => !isRecord(one) && !isEmpty(one)) ? [data] : members.flatMap(rowsOf)
}

/** The rows of an answer that is nothing but a list. */
export function readPlainRows(answer: unknown): readonly HistoryRow[] {
  const data = getValueUsingKey('data', answer)
  return Array.isArray(data) ? records(data) : []
}

/**
 * The user's accounts or beneficiaries. One answer can hold those of several banks, by their names: `chosen` says of
 * which bank they are to be; all of them, unless it names one.
 */
export function readOwnRows(answer: unknown, { access }: Pick<ReportLayout, 'access'>, chosen: unknown) {
  const { enabled, response_param, valueAsKey } = access ?? {}
  const byName = enabled ? getValueUsingKey(response_param, answer) : undefined
  if (isEmpty(byName)) return rowsOf(getValueUsingKey('data', answer))
  const name = getValueUsingKey(valueAsKey, chosen)
  if (!isEmpty(name)) return rowsOf(readOwn(byName, asText(name)))
  const lists = isRecord(byName) && valueAsKey ? Object.entries(byName).filter(([, rows]) => Array.isArray(rows)) : []
  if (!valueAsKey || lists.length === 0) return rowsOf(byName)
  // The rows themselves may not say of which bank they are.
  return lists.flatMap(([bank, rows]) =>
    rowsOf(rows).map((row) => (isEmpty(readOwn(row, valueAsKey)) ? { ...row, [valueAsKey]: bank } : row)),
  )
}
