import { asText } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import type { HistoryRow } from '@/core/records/serviceNames'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import type { ReportLayout } from '@/banking/report/layout'
import { wordsOf } from '@/localisation/localised'

/** The names of a record's members, by their roles, such as `amount`. */
export type Roles = Readonly<Record<string, string>>

/** The record's value for a role, or undefined if it is empty. */
export function readRole(row: HistoryRow, roles: Roles, role: string): unknown {
  const value = readOwn(row, roles[role] || '')
  return isEmpty(value) ? undefined : value
}

/** The name of the record, for the button that deletes it and for the question before that. */
export const nameOfRow = (row: HistoryRow, roles: Roles) =>
  ['name', 'serviceName', 'to', 'heading']
    .map((role) => wordsOf(readRole(row, roles, role)))
    .filter(Boolean)
    .join(' ')

export type ListRow = Readonly<{
  /** Stays the same when the list reloads. */
  key: string
  row: HistoryRow
  /** In the whole list, counted from 0. */
  position: number
  isFirstOfDay: boolean
}>

/** The props of all types of rows. */
export type RowProps = Readonly<{
  item: ListRow
  roles: Roles
  /** The lines of a row, for types of lists that configure them. */
  fields?: ReportLayout['fields']
  /** Without it, the row can't be pressed. */
  onPress?: (row: HistoryRow) => void
  /** Deletes the row, for users who can't swipe. */
  onDelete?: (row: HistoryRow) => void
}>

export type ListDay = Readonly<{
  key: string
  /** Such as "12 Mar 2026"; "" for rows before the first date. */
  day: string
  isFirst: boolean
  rows: readonly ListRow[]
}>

/** Numbers equal names, since a payment and its fee have the same id. */
function createKeys() {
  const counts = new Map<string, number>()
  return (name: string) => {
    const count = (counts.get(name) ?? 0) + 1
    counts.set(name, count)
    return count === 1 ? name : `${name} ${count}`
  }
}

/** Matches "2024-03-05 14:07:09.0". Without a time zone, the date alone gives the day. */
const LOCAL = /^([\d/-]{10}) [\d:.]+$/

/** Formats days as "05 Mar 2024". Parsing is slow, so rows of the same day share one result. */
function createDayNames() {
  const names = new Map<string, string>()
  return (header: string) => {
    const day = LOCAL.exec(header)?.[1] ?? header
    const name = names.get(day) ?? DateTimeUtils.rewriteDate(day, 'DD MMM YYYY')
    names.set(day, name)
    return name
  }
}

/** Groups the rows by the date in their `header`. A row without a date belongs to the group before it. */
export function groupByDay(rows: readonly HistoryRow[], roles: Roles): readonly ListDay[] {
  const days: { key: string; day: string; isFirst: boolean; rows: ListRow[] }[] = []
  const keyOf = createKeys()
  const nameOf = createDayNames()
  rows.forEach((row, position) => {
    const header = readRole(row, roles, 'header')
    const last = days.at(-1)
    const day = header === undefined ? (last?.day ?? '') : nameOf(asText(header))
    const isNew = last?.day !== day
    if (isNew) days.push({ key: keyOf(day), day, isFirst: days.length === 0, rows: [] })
    const key = keyOf(`${asText(readRole(row, roles, 'id') ?? '')} ${asText(row.Unit ?? '')}`)
    days.at(-1)?.rows.push({ key, row, position, isFirstOfDay: isNew })
  })
  return days
}
