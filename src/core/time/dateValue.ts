import { DateTimeUtils } from './dateTime'
import { isEmpty } from '../values/validators'

const DAY = 'YYYY-MM-DD'

/** The kinds of date fields, with the picker's pattern, and the default pattern of the value. */
const kinds = {
  date: { plain: DAY, format: DAY },
  time: { plain: 'HH:mm', format: 'HH:mm' },
  month: { plain: DAY, format: 'MM/YYYY' },
}
type Options = Readonly<{
  kind: keyof typeof kinds
  /** In the pattern `format`; "" if there is none. */
  value: string
  format?: string
  displayFormat?: string
}>

/** Date libraries write this for a missing date. */
export const isNoDate = (text: string) => /^\s*invalid date\s*$/i.test(text)

/** The date in another pattern; "" if it can't be read. Dates from the bank may have another format than the field. */
export function rewriteValue(value: string, pattern: string, format?: string) {
  const readings = [format, undefined].map((written) => DateTimeUtils.convertDate(value, pattern, written))
  return readings.find((date) => !isNoDate(date)) ?? ''
}

/** The value of a date field, as the user sees it, and in the form of the pickers: "2024-03-05" or "14:07". */
export function dateValue({ kind, value, ...formats }: Options) {
  const { plain, format: standard } = kinds[kind]
  const { format = standard, displayFormat = standard } = formats
  const isBlank = isEmpty(value) || isNoDate(value)
  const write = (pattern: string) => (isBlank ? '' : rewriteValue(value, pattern, format))
  return {
    isBlank,
    /** A value that can't be read is shown as it is. */
    shown: isBlank ? '' : write(displayFormat) || value,
    plain: write(plain),
    fromPlain: (picked: string) => DateTimeUtils.convertDate(picked, format, plain),
  }
}
