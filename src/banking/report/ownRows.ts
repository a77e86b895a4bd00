import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { isObjectEmpty, isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from './layout'

const records = (list: readonly unknown[]) => list.filter(isRecord)

/** Rows that aren't under a name of their kind: a list, lists side by side, or one record. */
function rowsOf(data: unknown): readonly HistoryRow[] {
  if (Array.isArray(data)) return records(data)
  if (!isRecord(data) || isObjectEmpty(data)) return []
  const lists = Object.values(data).filter(Array.isArray)
  return lists.length > 0 ? records(lists.flat()) : [data]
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
  return rowsOf(isEmpty(name) ? byName : readOwn(byName, asText(name)))
}
