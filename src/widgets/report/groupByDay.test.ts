/*
 * Checks how rows are split into days, how often dates are parsed, and that keys are unique and
 * stay the same when a list reloads.
 */
import { expect, test, vi } from 'vitest'
import { DateTimeUtils } from '@/core/time/dateTime'
import { groupByDay } from './groupByDay'

const roles = { id: 'id', header: 'date' }
const rows = (...dates: unknown[]) => dates.map((date, index) => ({ id: index, date }))

// Positions run on across days. Rows without a date join the group before them, a date that
// returns later starts a new group, and a date that can't be parsed stays as it is.
test.each([
  [
    ['2024-01-12 14:05:33.0', '2024-01-12', '2024-01-11'],
    ['12 Jan 2024: 0 1', '11 Jan 2024: 2'],
  ],
  [['2024-01-12', '', '2024-01-12', undefined], ['12 Jan 2024: 0 1 2 3']],
  [
    [' ', '05/03/2024'],
    [': 0', '05 Mar 2024: 1'],
  ],
  [
    ['2024-01-12', '2024-01-11', '2024-01-12'],
    ['12 Jan 2024: 0', '11 Jan 2024: 1', '12 Jan 2024: 2'],
  ],
  [
    ['soon', '2024-02-31'],
    ['soon: 0', '2024-02-31: 1'],
  ],
  [[], []],
])('the dates %j are grouped as %j', (dates, days) => {
  const grouped = groupByDay(rows(...dates), roles)
  expect(grouped.map(({ day, rows: own }) => `${day}: ${own.map(({ position }) => position).join(' ')}`)).toEqual(days)
  // "12 Jan 2024" can head two groups, so the second one needs a key of its own.
  expect(new Set(grouped.map(({ key }) => key)).size).toBe(grouped.length)
})

test('each day is parsed only once, but the same time in another time zone may be another day', () => {
  const read = vi.spyOn(DateTimeUtils, 'rewriteDate')
  const payments = Array.from({ length: 1000 }, (_, index) => `2024-01-1${index % 2} 14:05:${10 + (index % 50)}`)
  groupByDay(rows(...payments), roles)
  // The 1000 times fall on two dates, 2024-01-10 and 2024-01-11, so there is one call for each.
  expect(read).toHaveBeenCalledTimes(2)
  const [earlier, later] = groupByDay(rows('2024-01-12 00:10:00-11:00', '2024-01-12 00:10:00+13:00'), roles)
  expect(earlier!.day).not.toBe(later!.day)
})

test('the key of a row depends on its record, and not on its position', () => {
  const fee = { id: 'a', Unit: 'FEES' }
  const [one] = groupByDay([{ id: 'a', Unit: 'EMONEY' }, fee, fee, {}], roles)
  // The same four records return in another order, with a new one in front. The two equal fees are
  // numbered, so their keys match as a pair.
  const [other] = groupByDay([{ id: 'b' }, {}, fee, fee, { id: 'a', Unit: 'EMONEY' }], roles)
  const keys = one!.rows.map(({ key }) => key)
  expect(new Set(keys).size).toBe(4)
  expect(other!.rows.map(({ key }) => key)).toEqual(expect.arrayContaining(keys))
})
