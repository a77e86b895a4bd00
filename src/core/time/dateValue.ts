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

/** The value of a date field, as the user sees it, and in the form of the pickers: "2024-03-05" or "14:07". */
export function dateValue({ kind, value, ...formats }: Options) {
  const { plain, format: standard } = kinds[kind]
  const { format = standard, displayFormat = standard } = formats
  const isBlank = isEmpty(value) || isNoDate(value)
  const write = (pattern: string) => {
    const written = isBlank ? '' : DateTimeUtils.convertDate(value, pattern, format)
    return isNoDate(written) ? '' : written
  }
  return {
    isBlank,
    /** A value that can't be read is shown as it is. */
    shown: isBlank ? '' : write(displayFormat) || value,
    plain: write(plain),
    fromPlain: (picked: string) => DateTimeUtils.convertDate(picked, format, plain),
  }
}
