import dayjs from 'dayjs'
import type { Dayjs, OpUnitType } from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import { isEmpty } from '../values/validators'

dayjs.extend(customParseFormat)

type Moment = Date | number | string | null | undefined

const INVALID = 'Invalid date'
const DATE = 'YYYY-MM-DD'

/** The 31st of February is no date, though the library reads it as one in March. */
function readText(value: string, pattern: string): Dayjs {
  const date = dayjs(value, pattern)
  return value.startsWith(date.format(pattern)) ? date : dayjs(INVALID)
}

/** A text is read in the pattern, without one as "2024-03-05", "05/03/2024", either with a time, or "14:07:09". */
function read(value: Moment, pattern?: string | null): Dayjs {
  if (isEmpty(value)) return dayjs()
  if (typeof value !== 'string') return dayjs(value)
  const text = value.trim()
  if (!isEmpty(pattern)) return readText(text, pattern)
  if (/^\d\d?:\d\d(:\d\d)?$/.test(text)) return dayjs(`${dayjs().format(DATE)} ${text}`)
  const [, day, month, year, time = ''] = /^(\d\d)\/(\d\d)\/(\d{4})(.*)$/.exec(text) ?? []
  if (year) return read(`${year}-${month}-${day}${time}`)
  return /^\d{4}-\d\d-\d\d/.test(text) && !readText(text, DATE).isValid() ? dayjs(INVALID) : dayjs(text)
}

const write = (date: Dayjs, pattern: string) => (date.isValid() ? date.format(pattern) : INVALID)
const writer = (standard: string) => (value?: Moment, pattern?: string | null) =>
  write(read(value), isEmpty(pattern) ? standard : pattern)

const convertDate = (value?: Moment, outPattern?: string | null, inPattern?: string | null) =>
  write(read(value, inPattern), isEmpty(outPattern) ? DATE : outPattern)

/** Beginnings of the periods that lists are filtered by; `undefined` for any other name. */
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

/** By the phone's clock, in its time zone, with English names. Without a value they take the present moment. */
export const DateTimeUtils = {
  convertTime: writer('hh:mm:ss A'),
  convertDate,
  convertDateWithMonthName: writer('DD MMM YYYY'),
  getCurrentDate: () => dayjs().format(DATE),

  /** Whole units between two days: one day short of a year is 0. Below zero if `to` is the earlier one. */
  getDateDiff(from: Moment, to?: Moment, unit: OpUnitType = 'years') {
    const [start, end] = [dayjs(convertDate(from)), dayjs(convertDate(to))]
    return start.isValid() && end.isValid() ? end.diff(start, unit) : NaN // the library says 0
  },

  /** "" where the user gives the dates. */
  calculateDatesFromNow: (period: unknown, now?: Moment) =>
    period === 'CustomDate' ? '' : startOf(period, read(now))?.format('YYYY-MM-DD HH:mm:ss.000'),

  isValid: (value: Moment) => !isEmpty(value) && read(value).isValid(),
}
