import { beforeEach, expect, test, vi } from 'vitest'
import { field, openForm } from '../../open/samples.testing'
import type { FormSubmitPayload } from '../types'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 1, 10), toFake: ['Date'] })
  return () => void vi.useRealTimers()
})

const REQUIRED = 'This field is required'
const noon = { times: 12, periods: 'PM' }
const today = { startDate: '10 Feb 2026' }
const days = { startDate: '12 Feb 2026', endDate: '01 Mar 2026' }

test.each([
  ['a day without an hour', { type: 1 }, undefined],
  ['a day', { type: 1, ...noon }, { type: '1', ...noon, ...today }],
  ['a week without a weekday', { type: '2', ...noon, month: 4 }, undefined],
  ['a week', { type: '2', weeks: [1, '3'], month: 4, ...noon }, { type: '2', weeks: ['1', '3'], ...noon, ...today }],
  ['a month', { type: '3', weeks: ['1'], month: 31, ...noon }, { type: '3', month: 31, ...noon, ...today }],
  [
    'a stored schedule without an end',
    { type: 0, occurrenceType: 1, times: '5', periods: 'AM' },
    { type: '1', times: 5, periods: 'AM', ...today },
  ],
  ['no recurrence', { occurrenceType: 0, ...noon }, undefined],
  ['an hour that no clock has', { type: 1, times: 17, periods: 'PM' }, undefined],
  ['half a day by another name', { type: 1, times: 5, periods: 'evening' }, undefined],
  ['a weekday that no week has', { type: 2, weeks: ['8'], ...noon }, undefined],
  ['a day that no month has', { type: 3, month: 32, ...noon }, undefined],
  [
    'days to come',
    { type: 1, ...noon, startDate: '2026-02-12', endDate: '01 Mar 2026' },
    { type: '1', ...noon, ...days },
  ],
  [
    'an end before its start',
    { type: 1, ...noon, startDate: '12 Mar 2026', endDate: '01 Mar 2026' },
    { type: '1', ...noon, startDate: '12 Mar 2026', endDate: '12 Mar 2026' },
  ],
])("a schedule of %s is sent in the bank's format, or is incomplete", async (_, value, sent) => {
  const requests: unknown[] = []
  const onSubmit = ({ request }: FormSubmitPayload) => void requests.push(request.when)
  const { at, errorOf, form } = openForm([field('occurrence', 'when')], { onSubmit })
  at('when').set(value)
  await form.submit()
  expect(errorOf('when')).toBe(sent ? undefined : REQUIRED)
  expect(requests).toEqual(sent ? [sent] : [])
})

const NEVER = 'No payment falls between these days'
const from10Feb = { ...noon, startDate: '10 Feb 2026' }

test.each([
  ['the 1st, and ends today', { type: '3', month: 1, ...from10Feb, endDate: '10 Feb 2026' }, NEVER],
  ['the 1st, and ends on the last day before it', { type: '3', month: 1, ...from10Feb, endDate: '28 Feb 2026' }, NEVER],
  ['the 1st, and ends on that day', { type: '3', month: 1, ...from10Feb, endDate: '01 Mar 2026' }, undefined],
  [
    'the 31st, which is the last day of February',
    { type: '3', month: 31, ...from10Feb, endDate: '28 Feb 2026' },
    undefined,
  ],
  ['the 1st, for good', { type: '3', month: 1, ...from10Feb }, undefined],
  ['Monday, and ends on Sunday', { type: '2', weeks: ['1'], ...from10Feb, endDate: '15 Feb 2026' }, NEVER],
  ['Sunday, and ends on that day', { type: '2', weeks: ['7'], ...from10Feb, endDate: '15 Feb 2026' }, undefined],
])('a schedule that pays on %s', async (_, value, mistake) => {
  const { at, errorOf, form } = openForm([field('occurrence', 'when')])
  at('when').set(value)
  await form.submit()
  expect(errorOf('when')).toBe(mistake)
})

test.each([
  ['is still to come', { type: '1', times: 6, periods: 'PM' }, undefined],
  ['has come', { type: '1', times: 5, periods: 'PM' }, NEVER],
  ['was in the morning', { type: '1', times: 12, periods: 'AM' }, NEVER],
  [
    'was in the morning, of a week whose only day is today',
    { type: '2', weeks: ['2'], times: 9, periods: 'AM' },
    NEVER,
  ],
  [
    'was in the morning, but it goes on tomorrow',
    { type: '1', times: 9, periods: 'AM', endDate: '11 Feb 2026' },
    undefined,
  ],
])('a schedule that ends today pays only if its hour %s', async (_, value, mistake) => {
  vi.setSystemTime(new Date(2026, 1, 10, 17, 5))
  const { at, errorOf, form } = openForm([field('occurrence', 'when')])
  at('when').set({ startDate: '10 Feb 2026', endDate: '10 Feb 2026', ...value })
  await form.submit()
  expect(errorOf('when')).toBe(mistake)
})

test('a new schedule ends on its first day until the user chooses another end', () => {
  const { form, at } = openForm([field('occurrence', 'when')])
  at('when').set({ ...(at('when').getState().options.updatedValue as object), ...noon })
  expect(form.getSubmitRequest().when).toEqual({
    type: '1',
    ...noon,
    startDate: '10 Feb 2026',
    endDate: '10 Feb 2026',
  })
})
