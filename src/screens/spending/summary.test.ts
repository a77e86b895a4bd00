import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { periodOf } from './periods'
import type { PeriodName } from './periods'
import { summaryOf } from './summary'

const entry = (Service: string, TransactionAmount: unknown, key?: string) => ({
  Service,
  TransactionAmount,
  'Year/Month/Week/Hour/Date': key,
})
const nameOf = (id: string) => ({ TOP_UP: 'Top-up' })[id] ?? id

test('the share of each service in the total', () => {
  const buckets = periodOf('yearly', 2025, dayjs('2025-12-17')).buckets
  const entries = [entry('TOP_UP', '0.1', '2025-Dec'), entry('X', 1, '2025-Nov'), entry('TOP_UP', 0.2, '2025-Dec')]
  const { total, services, bars } = summaryOf([...entries, entry('X', '', '2025-Nov')], buckets, nameOf)!
  expect(total.toFixed()).toBe('1.3')
  expect(services.map(({ name, amount, share }) => [name, amount.toFixed(), share])).toEqual([
    ['Top-up', '0.3', '23%'],
    ['X', '1', '77%'],
  ])
  const drawn = bars.filter(({ value }) => value.gt(0))
  expect(drawn.map(({ label, value }) => `${label} ${value.toFixed()}`)).toEqual(['Nov 1', 'Dec 0.3'])
  expect(summaryOf([entry('X', 0)], buckets, nameOf)?.services[0]?.share).toBe('0%')
  // The sum of the other amounts would be taken for the total.
  expect(summaryOf([...entries, entry('X', 'none')], buckets, nameOf)).toBeUndefined()
})

test.each<[key: string | undefined, period: PeriodName, option: number, now: string, position: number]>([
  ['2025-Dec', 'yearly', 2025, '2025-12-17', 11],
  ['December', 'yearly', 2025, '2025-12-17', 11],
  // Both days are a 28th, and both hours are a 14th.
  ['2025-03-28', 'daily', 31, '2025-03-31', 28],
  ['2025-2-28', 'daily', 31, '2025-03-31', 0],
  ['28', 'daily', 31, '2025-03-31', 0],
  ['2025-12-17-14', 'hourly', 24, '2025-12-17T14:25', 24],
  ['5', 'hourly', 24, '2025-12-17T14:25', 15],
  ['2024-03-28', 'daily', 31, '2025-03-31', -1],
  // In an unknown format, only the end of a key counts.
  ['2025-Dec-16', 'daily', 7, '2025-12-17', 6],
  [undefined, 'hourly', 24, '2025-12-17T14:25', -1],
  ['', 'hourly', 24, '2025-12-17T14:25', -1],
])('%j belongs to the bar of %s %i on %s at position %i', (key, period, option, now, position) => {
  const { bars } = summaryOf([entry('X', 7, key)], periodOf(period, option, dayjs(now)).buckets, nameOf)!
  expect(bars.findIndex(({ value }) => value.gt(0))).toBe(position)
})
