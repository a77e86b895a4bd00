import dayjs from 'dayjs'
import { parseIntVal } from '../values/convert'
import { isEmpty } from '../values/validators'

export type DateRules = Readonly<{
  allowFutureDate?: boolean
  allowPastDate?: boolean
  /** How many days back one may go. */
  dateRange?: string
  /** As "2024-03-05"; it counts in place of the rules above. */
  firstDay?: string
}>

const DAY = 'YYYY-MM-DD'
/** The earliest month on offer. */
const FIRST_MONTH = '1970-02-01'
/** The list of months has to end somewhere. */
const YEARS_AHEAD = 50

/** The first and the last day that may be picked, as "2024-03-05". A range in days counts as whole months. */
export function dayLimits({ allowFutureDate = false, allowPastDate = true, dateRange, firstDay }: DateRules) {
  const today = dayjs()
  const monthsBack = Math.round(((parseIntVal(dateRange) || 0) * 12) / 365)
  const min = isEmpty(dateRange) ? (allowPastDate ? undefined : today) : today.subtract(monthsBack, 'month')
  return { min: firstDay ?? min?.format(DAY), max: allowFutureDate ? undefined : today.format(DAY) }
}

/** The first day of each month that may be picked, and which of them is the present one. */
export function monthsToPick({ allowFutureDate = false, allowPastDate = true }: DateRules) {
  const now = dayjs().startOf('month')
  const first = allowPastDate ? dayjs(FIRST_MONTH) : now
  const current = now.diff(first, 'month')
  const count = current + 1 + (allowFutureDate ? 12 * YEARS_AHEAD : 0)
  return { months: Array.from({ length: count }, (_, place) => first.add(place, 'month').format(DAY)), current }
}
