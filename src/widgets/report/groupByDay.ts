import { asText } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import type { HistoryRow } from '@/core/records/serviceNames'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import type { ReportLayout } from '@/banking/report/layout'

/** Which member of a record plays which part, such as `amount`. */
export type Roles = Readonly<Record<string, string>>

/** What the record has for the part; nothing if that is blank. */
export function readRole(row: HistoryRow, roles: Roles, role: string): unknown {
  const value = readOwn(row, roles[role] || '')
  return isEmpty(value) ? undefined : value
}

export type ListRow = Readonly<{
  /** Stays the same when the list is loaded anew. */
  key: string
  row: HistoryRow
  /** Place in the whole list, from 0. */
  place: number
  isFirstOfDay: boolean
}>

/** What each kind of row is drawn from. */
export type RowProps = Readonly<{
  item: ListRow
  roles: Roles
  /** The lines of a row, in kinds of lists that name them one by one. */
  fields?: ReportLayout['fields']
  /** Without it, the row can't be pressed. */
  onPress?: (row: HistoryRow) => void
  /** How those who can't swipe delete the row. */
  onDelete?: (row: HistoryRow) => void
}>

export type ListDay = Readonly<{
  key: string
  /** Such as "12 Mar 2026"; "" for rows before the first date. */
  day: string
  isFirst: boolean
  rows: readonly ListRow[]
}>

/** A payment and its fee share an id. */
function createKeys() {
  const counts = new Map<string, number>()
  return (name: string) => {
    const count = (counts.get(name) ?? 0) + 1
    counts.set(name, count)
    return count === 1 ? name : `${name} ${count}`
  }
}

/** "2024-03-05 14:07:09.0": without a zone, the day says all. */
const LOCAL = /^([\d/-]{10}) [\d:.]+$/

/** Such as "05 Mar 2024". Reading a date takes long, and thousands of rows share a few days. */
function createDayNames() {
  const names = new Map<string, string>()
  return (header: string) => {
    const day = LOCAL.exec(header)?.[1] ?? header
    const name = names.get(day) ?? DateTimeUtils.rewriteDate(day, 'DD MMM YYYY')
    names.set(day, name)
    return name
  }
}

/** The rows by their `header`. One without a date belongs to the day before it. */
export function groupByDay(rows: readonly HistoryRow[], roles: Roles): readonly ListDay[] {
  const days: { key: string; day: string; isFirst: boolean; rows: ListRow[] }[] = []
  const keyOf = createKeys()
  const nameOf = createDayNames()
  rows.forEach((row, place) => {
    const header = readRole(row, roles, 'header')
    const last = days.at(-1)
    const day = header === undefined ? (last?.day ?? '') : nameOf(asText(header))
    const isNew = last?.day !== day
    if (isNew) days.push({ key: keyOf(day), day, isFirst: days.length === 0, rows: [] })
    const key = keyOf(`${asText(readRole(row, roles, 'id') ?? '')} ${asText(row.Unit ?? '')}`)
    days.at(-1)?.rows.push({ key, row, place, isFirstOfDay: isNew })
  })
  return days
}
