import dayjs from 'dayjs'
import { parseIntVal } from '../values/convert'
import { isEmpty } from '../values/validators'

export type DateRules = Readonly<{
  allowFutureDate?: boolean
  allowPastDate?: boolean
  /** How many days back the user may choose. */
  dateRange?: string
  /** As "2024-03-05". Replaces the first day of the rules above. */
  firstDay?: string
}>

const DAY = 'YYYY-MM-DD'
/** The first month that the user may choose. */
const FIRST_MONTH = '1970-02-01'
/** The bank sets no last month, so the list ends after these years. */
const YEARS_AHEAD = 50

/** The first and the last day that the user may choose, as "2024-03-05". A range in days is rounded to months. */
export function dayLimits({ allowFutureDate = false, allowPastDate = true, dateRange, firstDay }: DateRules) {
  const today = dayjs()
  const monthsBack = Math.round(((parseIntVal(dateRange) || 0) * 12) / 365)
  const min = isEmpty(dateRange) ? (allowPastDate ? undefined : today) : today.subtract(monthsBack, 'month')
  return { min: firstDay ?? min?.format(DAY), max: allowFutureDate ? undefined : today.format(DAY) }
}

/** The first day of each month that the user may choose, and the position of the current month. */
export function monthsToPick({ allowFutureDate = false, allowPastDate = true }: DateRules) {
  const now = dayjs().startOf('month')
  const first = allowPastDate ? dayjs(FIRST_MONTH) : now
  const current = now.diff(first, 'month')
  const count = current + 1 + (allowFutureDate ? 12 * YEARS_AHEAD : 0)
  return { months: Array.from({ length: count }, (_, index) => first.add(index, 'month').format(DAY)), current }
}
