import { View } from 'react-native'
import type { DateRules } from '@/core/time/dateLimits'
import { isEmpty } from '@/core/values/validators'
import { useText } from '@/localisation/strings'
import { useTheme } from '../theme'
import { DateTimeWidget } from './DateTimeWidget'

type Report = (date: string) => void

type Props = DateRules & {
  /** A field without its date isn't drawn. */
  FromDate?: string
  ToDate?: string
  /** Called with the chosen date. */
  FromDatePickerCall?: Report
  ToDatePickerCall?: Report
  /** "dialog.fromDate" and "dialog.toDate" by default. */
  fromTitle?: string
  toTitle?: string
  fromDateDisabled?: boolean
  toDateDisabled?: boolean
  /** The format of both dates. */
  format?: string
}

/** The first and the last day of a period, or a single day. */
export function DatePickerWidget(props: Props) {
  const { FromDate, ToDate, FromDatePickerCall, ToDatePickerCall, fromTitle, toTitle, ...rest } = props
  const { fromDateDisabled, toDateDisabled, format, ...rules } = rest
  const { space } = useTheme()
  const text = useText()
  const draw = (label: string, value: string | undefined, report?: Report, isDisabled?: boolean) =>
    !isEmpty(value) && (
      <DateTimeWidget
        {...rules}
        label={label}
        value={value}
        format={format}
        displayFormat={format}
        setDateTime={(date) => report?.(date)}
        isDisabled={isDisabled}
        icon="fa fa-calendar"
      />
    )
  return (
    <View style={{ gap: space(3) }}>
      {draw(fromTitle ?? text('dialog.fromDate'), FromDate, FromDatePickerCall, fromDateDisabled)}
      {draw(toTitle ?? text('dialog.toDate'), ToDate, ToDatePickerCall, toDateDisabled)}
    </View>
  )
}
