import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'

/** A day in this form. What the bank keeps in a form that nobody here can read stands as it came. */
export function dayText(value: unknown, pattern: string) {
  const day = asText(value)
  return day.trim().toLowerCase() === 'invalid date' ? '' : DateTimeUtils.rewriteDate(day, pattern)
}
