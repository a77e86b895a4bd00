import { DateTimeUtils } from './dateTime'
import { isEmpty } from '../values/validators'

const DAY = 'YYYY-MM-DD'

/** What a date field asks for, and how that is written unless the field says otherwise. */
const kinds = {
  date: { plain: DAY, format: DAY },
  time: { plain: 'HH:mm', format: 'HH:mm' },
  month: { plain: DAY, format: 'MM/YYYY' },
}
type Options = Readonly<{
  kind: keyof typeof kinds
  /** As written in `format`; "" if there is none. */
  value: string
  format?: string
  displayFormat?: string
}>

/** What date libraries write where there was none. */
export const isNoDate = (text: string) => /^\s*invalid date\s*$/i.test(text)

/** The value of a date field as the user reads it, and as pickers take and give it: "2024-03-05" or "14:07". */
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
    /** What can't be read stands as it came. */
    shown: isBlank ? '' : write(displayFormat) || value,
    plain: write(plain),
    fromPlain: (picked: string) => DateTimeUtils.convertDate(picked, format, plain),
  }
}
