import dayjs from 'dayjs'
import type { Dayjs, OpUnitType } from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import { isEmpty } from '../values/validators'

dayjs.extend(customParseFormat)

type Moment = Date | number | string | null | undefined

const INVALID = 'Invalid date'
const DATE = 'YYYY-MM-DD'

/** Rejects February 31, which the library reads as a day in March. */
function readText(value: string, pattern: string): Dayjs {
  const date = dayjs(value, pattern)
  const written = date.format(pattern)
  // "05/03/2026" doesn't fit a pattern with two digits for the year.
  return value.startsWith(written) && !/^\d/.test(value.slice(written.length)) ? date : dayjs(INVALID)
}

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec']

/** "2024-03-05", "05/03/2024" or "05 Mar 2024", and the text after it. */
const dayForms = [
  /^(?<year>\d{4})[-/](?<month>\d\d?)[-/](?<day>\d\d?)(?<rest>\D.*)?$/,
  /^(?<day>\d\d?)[-/ ](?<month>\d\d?|[a-z]{3})[-/ ](?<year>\d{4})(?<rest>\D.*)?$/i,
]
/** "14:07:09.0" in the phone's time zone, or with "Z" or "+0630" in another one. */
const TIME_FORM = /^[T ]+(\d\d?):([0-5]\d)(?::([0-5]\d)(?:\.\d+)?)?(?:(Z)|([+-]\d\d):?(\d\d))?$/i

const pad = (part: string | number = 0) => String(part).padStart(2, '0')

/** JavaScript engines differ in how they read dates, even in "Seat 12". So they only get a form that all read alike. */
function readForm(text: string): Dayjs {
  const found = dayForms.map((form) => form.exec(text)?.groups).find(Boolean)
  if (!found) return dayjs(INVALID)
  const { year, month = '', day, rest } = found
  const named = MONTHS.indexOf(month.toLowerCase())
  const date = `${year}-${pad(named < 0 ? month : named + 1)}-${pad(day)}`
  const time = TIME_FORM.exec(rest ?? ' 00:00')
  if (!time || Number(time[1]) > 23 || !readText(date, DATE).isValid()) return dayjs(INVALID)
  const [, hours, minutes, seconds, isUniversal, zone, zoneMinutes] = time
  const other = zone ? `${zone}:${zoneMinutes}` : isUniversal ? 'Z' : ''
  return dayjs(`${date}T${pad(hours)}:${minutes}:${pad(seconds)}${other}`)
}

/** Milliseconds since 1970, or before it. Eight digits are a day, such as 19950507. */
const MILLISECONDS = /^(\d{9,13}|-\d{8,13})$/
/** A time that ends in "Z" or "+0630". */
const WITH_ZONE = /:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)$/i

/** Without a pattern, a text is a day, also with a time, or "14:07:09". It may always be milliseconds. */
function read(value: Moment, pattern?: string | null): Dayjs {
  if (isEmpty(value)) return dayjs()
  if (typeof value !== 'string') return dayjs(value)
  const text = value.trim()
  const written = isEmpty(pattern) ? undefined : readText(text, pattern)
  if (!written?.isValid() && MILLISECONDS.test(text)) return dayjs(Number(text))
  return written ?? readForm(/^\d\d?:\d\d(:\d\d)?$/.test(text) ? `${dayjs().format(DATE)} ${text}` : text)
}

const write = (date: Dayjs, pattern: string) => (date.isValid() ? date.format(pattern) : INVALID)
const writer = (standard: string) => (value?: Moment, pattern?: string | null) =>
  write(read(value), isEmpty(pattern) ? standard : pattern)

const convertDate = (value?: Moment, outPattern?: string | null, inPattern?: string | null) =>
  write(read(value, inPattern), isEmpty(outPattern) ? DATE : outPattern)

/** The start of a period in a list's filter; `undefined` for an unknown period. */
function startOf(period: unknown, now: Dayjs): Dayjs | undefined {
  const monthsBack = (count: number) => now.subtract(count, 'month').startOf('month')
  switch (period) {
    case 'LastWeek':
      return now.subtract(7, 'day')
    case 'LastMonth':
      return monthsBack(1)
    case 'Last3Months':
      return monthsBack(3)
    case 'Last6Months':
      return monthsBack(6)
    case 'ThisMonth':
      return now.date(1)
    default:
      return undefined
  }
}

/** In the phone's time zone, with English names. Without a value, they use the current time. */
export const DateTimeUtils = {
  convertTime: writer('hh:mm:ss A'),
  convertDate,
  convertDateWithMonthName: writer('DD MMM YYYY'),
  /** For texts of the bank: one that is no date stays as it is. */
  rewriteDate(text: string, pattern?: string) {
    const date = read(text)
    return date.isValid() ? date.format(isEmpty(pattern) ? DATE : pattern) : text
  },
  getCurrentDate: () => dayjs().format(DATE),

  /** Whole units between two days: one day less than a year is 0. Negative if `to` is the earlier one. */
  getDateDiff(from: Moment, to?: Moment, unit: OpUnitType = 'years') {
    const [start, end] = [dayjs(convertDate(from)), dayjs(convertDate(to))]
    return start.isValid() && end.isValid() ? end.diff(start, unit) : NaN // the library says 0
  },

  /** "" if the user chooses the dates. */
  calculateDatesFromNow: (period: unknown, now?: Moment) =>
    period === 'CustomDate' ? '' : startOf(period, read(now))?.format('YYYY-MM-DD HH:mm:ss.000'),

  /** Whether the value may be another day in another time zone. */
  dependsOnZone: (value: Moment) =>
    typeof value === 'string' ? [MILLISECONDS, WITH_ZONE].some((form) => form.test(value.trim())) : !isEmpty(value),

  isValid: (value: Moment) => !isEmpty(value) && read(value).isValid(),
}
