import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'

/** Formats a day. If the app can't read the bank's format, the text stays as it is. */
export function dayText(value: unknown, pattern: string) {
  const day = asText(value)
  return day.trim().toLowerCase() === 'invalid date' ? '' : DateTimeUtils.rewriteDate(day, pattern)
}
