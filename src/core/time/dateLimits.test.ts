import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dayLimits, monthsToPick } from './dateLimits'
import { dateValue } from './dateValue'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 31, 14) }))
afterEach(() => void vi.useRealTimers())

test.each([
  [{}, undefined, '2024-03-31'],
  [{ allowFutureDate: true }, undefined, undefined],
  [{ allowPastDate: false }, '2024-03-31', '2024-03-31'],
  [{ dateRange: '30', allowPastDate: false }, '2024-02-29', '2024-03-31'],
  [{ firstDay: '2024-04-02', allowPastDate: false, allowFutureDate: true }, '2024-04-02', undefined],
  [{ dateRange: '10' }, '2024-03-31', '2024-03-31'],
  [{ dateRange: '365', allowFutureDate: true }, '2023-03-31', undefined],
  [{ dateRange: 'a month' }, '2024-03-31', '2024-03-31'],
])('with %j, the user may choose days from %s to %s', (rules, min, max) => {
  expect(dayLimits(rules)).toEqual({ min, max })
})

test('the user may choose months from February 1970 to the current one, or from the current one on', () => {
  const past = monthsToPick({})
  expect([past.months[0], past.months.at(-1)]).toEqual(['1970-02-01', '2024-03-01'])
  const ahead = monthsToPick({ allowPastDate: false, allowFutureDate: true })
  expect(ahead.months.slice(0, 2)).toEqual(['2024-03-01', '2024-04-01'])
  expect(past.months[past.current]).toBe('2024-03-01')
})

test.each([
  [
    { kind: 'date', value: '05/03/1990', format: 'DD/MM/YYYY', displayFormat: 'DD MMM YYYY' },
    '05 Mar 1990',
    '1990-03-05',
  ],
  [{ kind: 'time', value: '14:05' }, '14:05', '14:05'],
  [{ kind: 'month', value: '03/2024' }, '03/2024', '2024-03-01'],
  [{ kind: 'date', value: 'INVALID date' }, '', ''],
  [{ kind: 'date', value: 'soon' }, 'soon', ''],
] as const)('%j is shown as "%s"', (options, shown, plain) => {
  const value = dateValue(options)
  expect([value.shown, value.plain]).toEqual([shown, plain])
  expect(plain && value.fromPlain(plain)).toBe(plain && options.value)
})

test("a date that the bank writes in its own format is shown in the field's, and the picker opens there", () => {
  const formats = { format: 'DD/MM/YYYY', displayFormat: 'DD MMM YYYY' }
  const value = dateValue({ kind: 'date', value: '1990-03-05 00:00:00.0', ...formats })
  expect([value.shown, value.plain]).toEqual(['05 Mar 1990', '1990-03-05'])
})
