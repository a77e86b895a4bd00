import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { firstOption, periodOf, periods } from './periods'
import type { PeriodName } from './periods'

const NOW = '2025-12-17T14:25:10' // a Wednesday
const between = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => String(first + index).padStart(2, '0'))
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

test.each<[name: PeriodName, option: number, from: string, to: string, labels: readonly string[], range: string]>([
  ['yearly', 2025, '2025-01-01 00:00:00', '2025-12-17 14:25:10', months, '01 January - 17 December 2025'],
  ['yearly', 2024, '2024-01-01 00:00:00', '2024-12-31 23:59:59', months, '01 January - 31 December 2024'],
  ['monthly', 1, '2025-11-01 00:00:00', '2025-11-30 23:59:59', ['Nov'], '01 - 30 November 2025'],
  [
    'monthly',
    12,
    '2024-12-01 00:00:00',
    '2025-11-30 23:59:59',
    ['Dec', ...months.slice(0, 11)],
    '01 December 2024 - 30 November 2025',
  ],
  [
    'weekly',
    2,
    '2025-11-30 00:00:00',
    '2025-12-13 23:59:59',
    ['30', ...between(1, 13)],
    '30 November - 13 December 2025',
  ],
  ['daily', 1, '2025-12-16 00:00:00', '2025-12-16 23:59:59', ['16'], '16 December 2025'],
  ['daily', 7, '2025-12-10 00:00:00', '2025-12-16 23:59:59', between(10, 16), '10 - 16 December 2025'],
  ['hourly', 3, '2025-12-17 11:25:10', '2025-12-17 14:25:10', between(11, 14), '17 December 2025 - 11hrs to 14hrs'],
  [
    'hourly',
    24,
    '2025-12-16 14:25:10',
    '2025-12-17 14:25:10',
    [...between(14, 23), ...between(0, 14)],
    '16 December 2025 - 14hrs to 17 December 2025 - 14hrs',
  ],
])('%s %i: from %s to %s', (name, option, from, to, labels, range) => {
  const period = periodOf(name, option, dayjs(NOW))
  expect(period).toMatchObject({ from: `${from}.000`, to: `${to}.000`, range })
  expect(period.buckets.map(({ label }) => label)).toEqual(labels)
})

test("short months aren't skipped", () => {
  expect(periodOf('monthly', 1, dayjs('2025-03-31T09:00'))).toMatchObject({ range: '01 - 28 February 2025' })
  expect(periodOf('yearly', 2025, dayjs('2024-02-29T09:00'))).toMatchObject({ from: '2025-01-01 00:00:00.000' })
})

test.each([
  ['yearly', '2026-02-10', 17, 2026],
  ['daily', '2026-02-10', 31, 1],
  ['daily', '2026-04-10', 30, 1],
  ['hourly', '2026-04-10', 24, 1],
] as const)('%s on %s offers %i options, and chooses %i first', (name, day, count, first) => {
  expect(periods[name].options(dayjs(day))).toHaveLength(count)
  expect(firstOption(name, dayjs(day))).toBe(first)
})
