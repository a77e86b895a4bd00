import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from './layout'

const records = (list: readonly unknown[]) => list.filter(isRecord)

/** Finds the rows in data of an unknown shape: a list, several lists, or a single record. */
function rowsOf(data: unknown): readonly HistoryRow[] {
  if (Array.isArray(data)) return records(data)
  if (!isRecord(data)) return []
  const members = Object.values(data)
  const lists = members.filter(Array.isArray)
  if (lists.length > 0) return records(lists.flat())
  // A record without values of its own isn't a row, such as one that only has an empty member for accounts.
  return members.some((member) => !isRecord(member) && !isEmpty(member)) ? [data] : members.flatMap(rowsOf)
}

/** Reads the rows of an answer whose data is a list. */
export function readPlainRows(answer: unknown): readonly HistoryRow[] {
  const data = getValueUsingKey('data', answer)
  return Array.isArray(data) ? records(data) : []
}

/**
 * Reads the user's accounts or beneficiaries. An answer can group them by the names of their banks. If `chosen` names a
 * bank, only the rows of that bank are returned.
 */
export function readOwnRows(answer: unknown, { access }: Pick<ReportLayout, 'access'>, chosen: unknown) {
  const { enabled, response_param, valueAsKey } = access ?? {}
  const byName = enabled ? getValueUsingKey(response_param, answer) : undefined
  if (isEmpty(byName)) return rowsOf(getValueUsingKey('data', answer))
  const name = getValueUsingKey(valueAsKey, chosen)
  if (!isEmpty(name)) return rowsOf(readOwn(byName, asText(name)))
  const lists = isRecord(byName) && valueAsKey ? Object.entries(byName).filter(([, rows]) => Array.isArray(rows)) : []
  if (!valueAsKey || lists.length === 0) return rowsOf(byName)
  // The rows themselves may lack the name of their bank.
  return lists.flatMap(([bank, rows]) =>
    rowsOf(rows).map((row) => (isEmpty(readOwn(row, valueAsKey)) ? { ...row, [valueAsKey]: bank } : row)),
  )
}
