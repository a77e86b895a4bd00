import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { isRecord, parseArray } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import type { InputRow } from './row'

/** When a payment is repeated. Weekdays and day are kept while the user tries another recurrence. */
export type Schedule = Readonly<{
  /** "1" daily, "2" weekly, "3" monthly. */
  type: string
  /** "1" is Monday. */
  weeks: readonly string[]
  /** In shorter months, 31 means the last day. */
  month: number | ''
  startDate: string
  /** "" if the payment is repeated without an end. */
  endDate: string
  times: number | ''
  periods: string
}>

/** With English month names in each language. */
export const SCHEDULE_DATE = 'DD MMM YYYY'

/** The bank's codes, and their names in the app. */
export const recurrences = [
  ['1', 'common.daily'],
  ['2', 'common.weekly'],
  ['3', 'common.monthly'],
] as const
export const weekdays = [
  ['1', 'common.monday'],
  ['2', 'common.tuesday'],
  ['3', 'common.wednesday'],
  ['4', 'common.thursday'],
  ['5', 'common.friday'],
  ['6', 'common.saturday'],
  ['7', 'common.sunday'],
] as const
const halves = ['AM', 'PM']

/** A value that can't be chosen counts as missing. Otherwise, it would be sent although the user can't see it. */
const oneOf = (known: readonly string[], value: unknown) => known.find((one) => one === asText(value)) ?? ''
const codesOf = (list: typeof recurrences | typeof weekdays): readonly string[] => list.map(([code]) => code)
const upTo = (most: number, value: unknown) => {
  const number = Number(asText(value ?? ''))
  return Number.isInteger(number) && number >= 1 && number <= most ? number : ''
}
const today = () => DateTimeUtils.convertDateWithMonthName()
const dateOf = (value: unknown) => (isEmpty(value) ? '' : DateTimeUtils.rewriteDate(asText(value), SCHEDULE_DATE))

const isBefore = (one: string, other: string) => DateTimeUtils.getDateDiff(other, one, 'days') < 0

/** A new schedule starts today, and ends today. */
const begun = () => ({ endDate: today() })

/** Keeps each part as it was given. Stored schedules use another name for the recurrence. */
export function normalizeSchedule(value: unknown): Schedule {
  const given: Readonly<Record<string, unknown>> = isRecord(value) ? value : begun()
  const { type, occurrenceType, weeks, month, startDate, endDate, times, periods } = given
  return {
    type: oneOf(codesOf(recurrences), type) || oneOf(codesOf(recurrences), occurrenceType),
    weeks: isEmpty(weeks)
      ? []
      : parseArray<unknown>(weeks)
          .map(asText)
          .filter((day) => codesOf(weekdays).includes(day)),
    month: upTo(31, month),
    startDate: dateOf(startDate) || today(),
    endDate: dateOf(endDate),
    times: upTo(12, times),
    periods: oneOf(halves, periods),
  }
}

/** The schedule as it is used: with an end that isn't before its start. */
export function readSchedule(value: unknown): Schedule {
  const schedule = normalizeSchedule(value)
  const { startDate, endDate } = schedule
  return { ...schedule, endDate: endDate !== '' && isBefore(endDate, startDate) ? startDate : endDate }
}

/** The parts that the user still has to choose. */
export const openParts = ({ type, weeks, month, times, periods }: Schedule) => ({
  type: type === '',
  weeks: type === '2' && weeks.length === 0,
  month: type === '3' && month === '',
  time: times === '' || periods === '',
})

const isUnfinished = (value: unknown) => Object.values(openParts(readSchedule(value))).some(Boolean)

/** The first day on which a payment is still possible. Today is possible until the chosen hour. */
function firstDayOf({ startDate, times, periods }: Schedule) {
  const now = new Date()
  const hour = (Number(times) % 12) + (periods === 'PM' ? 12 : 0)
  const next = new Date(now.getFullYear(), now.getMonth(), now.getDate() + (now.getHours() < hour ? 0 : 1))
  const [year = 0, month = 1, date = 1] = DateTimeUtils.convertDate(startDate).split('-').map(Number)
  const start = new Date(year, month - 1, date)
  return start > next ? start : next
}

/** Whether no day of the schedule has a payment. Checking one month is enough. */
export function isIdle(value: unknown) {
  const schedule = readSchedule(value)
  const { type, weeks, month, endDate } = schedule
  const first = firstDayOf(schedule)
  const length = endDate === '' ? NaN : DateTimeUtils.getDateDiff(first, endDate, 'days')
  if (Number.isNaN(length)) return false
  const days = Array.from(
    { length: Math.max(0, Math.min(length, 31) + 1) },
    (_, ahead) => new Date(first.getFullYear(), first.getMonth(), first.getDate() + ahead),
  )
  if (type === '1') return days.length === 0
  if (type === '2') return !days.some((day) => weeks.includes(String(day.getDay() || 7)))
  // The 31st means the last day of a shorter month.
  const dateIn = (day: Date) => Math.min(Number(month), new Date(day.getFullYear(), day.getMonth() + 1, 0).getDate())
  return !days.some((day) => day.getDate() === dateIn(day))
}

/** The schedule in the bank's format, without a missing end, and without the days of other recurrences. */
export function sentSchedule(value: unknown) {
  const { weeks, month, endDate, ...schedule } = readSchedule(value)
  const { type } = schedule
  return { ...schedule, ...(endDate && { endDate }), ...(type === '2' && { weeks }), ...(type === '3' && { month }) }
}

/** "Weekly: Monday, Friday @ 9 AM, 02 Mar 2026 - 29 May 2026". */
function scheduleWords(value: unknown) {
  const { type, weeks, month, startDate, endDate, times, periods } = readSchedule(value)
  const often = recurrences.filter(([code]) => code === type).map(([, key]) => text(key))
  const weekly = weekdays.filter(([code]) => weeks.includes(code)).map(([, key]) => text(key))
  const days = type === '2' ? weekly.join(', ') : type === '3' ? month : ''
  return `${[...often, days].filter(Boolean).join(': ')} @ ${times} ${periods}, ${startDate} - ${endDate}`.trimEnd()
}

/** The user may leave a schedule empty, but not half filled in. */
function scheduleError(value: unknown) {
  if (isEmpty(value)) return undefined
  if (isUnfinished(value)) return text('validation.fieldRequired')
  return isIdle(value) ? text('schedule.noPayment') : undefined
}

export const occurrenceInput: InputRow = {
  configure: (options) => ({ ...options, required: true, defaultValue: { type: '1', ...begun() } }),
  normalize: (value) => (isEmpty(value) ? undefined : normalizeSchedule(value)),
  check: ({ updatedValue }) => scheduleError(updatedValue),
  isMissing: ({ updatedValue }) => isEmpty(updatedValue),
  entries: ({ updatedValue }, key) => (isEmpty(updatedValue) ? {} : { [key]: sentSchedule(updatedValue) }),
  words: ({ updatedValue }, key) => (isUnfinished(updatedValue) ? {} : { [key]: scheduleWords(updatedValue) }),
}
