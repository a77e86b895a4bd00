import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DateTimeUtils } from './dateTime'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 31, 10, 20, 30, 999) }))
afterEach(() => void vi.useRealTimers())

test.each([
  ['', '', undefined, '2024-03-31'],
  ['2024-03-05 14:07:09', 'DD MMM YYYY', undefined, '05 Mar 2024'],
  ['2026-03-12 14:05:33.0', 'HH:mm:ss', undefined, '14:05:33'],
  [new Date(2024, 2, 5, 1, 2, 3, 999), 'ss', undefined, '03'],
  ['05/03/2024', 'YYYY-MM-DD', 'DD/MM/YYYY', '2024-03-05'],
  ['12/03/2026', 'DD MMM YYYY', undefined, '12 Mar 2026'],
  ['12/03/2026 14:05:33.0', 'D/M HH:mm', undefined, '12/3 14:05'],
  ['31/02/2026', 'DD MMM YYYY', undefined, 'Invalid date'],
  ['05 Mar 2024', '', 'DD MMM YYYY', '2024-03-05'],
  ['2024-03-05 14:07', '', 'YYYY-MM-DD', '2024-03-05'],
  ['03/2024', 'YYYY-MM', 'MM/YYYY', '2024-03'],
  ['31/02/2024', 'YYYY-MM-DD', 'DD/MM/YYYY', 'Invalid date'],
  ['05/03/2026', 'YYYY-MM-DD', 'DD/MM/YY', 'Invalid date'],
  ['2024-02-31', '', undefined, 'Invalid date'],
  ['soon', '', undefined, 'Invalid date'],
  ['1709647629000', 'YYYY', undefined, '2024'],
  ['799804800000', 'MMM YYYY', undefined, 'May 1995'],
  ['799804800000', 'MMM YYYY', 'YYYY-MM-DD', 'May 1995'],
  ['202403051407', 'MMM YYYY', 'YYYYMMDDHHmm', 'Mar 2024'],
  ['-799804800000', 'MMM YYYY', undefined, 'Aug 1944'],
  ['05-03-2024', '', undefined, '2024-03-05'],
  ['2024/03/05 9:07', 'D/M H:mm', undefined, '5/3 9:07'],
  ['05-MAR-2024', '', undefined, '2024-03-05'],
  ['Seat 12', '', undefined, 'Invalid date'],
  ['20240305', '', undefined, 'Invalid date'],
  ['2024-03-05 25:00', '', undefined, 'Invalid date'],
])('the date "%s" in the pattern "%s", read in %s, is "%s"', (value, out, inPattern, expected) => {
  expect(DateTimeUtils.convertDate(value, out, inPattern)).toBe(expected)
})

test.each([
  ['14:07:09', undefined, '02:07:09 PM'],
  ['2024-03-05 00:07', 'HH:mm', '00:07'],
])('the time of "%s" in the pattern %s is "%s"', (value, pattern, expected) => {
  expect(DateTimeUtils.convertTime(value, pattern)).toBe(expected)
})

test.each([
  ['2006-03-31', undefined, undefined, 18],
  ['2006-04-01', undefined, undefined, 17],
  ['2024-03-30 23:00:00', undefined, 'days', 1],
  ['2024-03-31', '2024-03-30', 'days', -1],
  ['soon', undefined, undefined, NaN],
] as const)('from %s to %s, the difference in %s is %s', (from, to, unit, expected) => {
  expect(DateTimeUtils.getDateDiff(from, to, unit)).toBe(expected)
})

test.each(['2024-03-05T14:07:09Z', '2024-03-05T20:37:09.000+0630', '05/03/2024 09:07:09-05:00'])(
  '%s is the same moment in every time zone',
  (text) => {
    const moment = new Date(Date.UTC(2024, 2, 5, 14, 7, 9))
    expect(DateTimeUtils.convertTime(text)).toBe(DateTimeUtils.convertTime(moment))
  },
)

test.each([
  ['LastWeek', '2024-03-24 10:20:30.000'],
  ['LastMonth', '2024-02-01 00:00:00.000'],
  ['Last3Months', '2023-12-01 00:00:00.000'],
  ['Last6Months', '2023-09-01 00:00:00.000'],
  ['ThisMonth', '2024-03-01 10:20:30.000'],
  ['CustomDate', ''],
  ['NextMonth', undefined],
])('%s begins at %s', (period, expected) => {
  expect(DateTimeUtils.calculateDatesFromNow(period)).toBe(expected)
})
