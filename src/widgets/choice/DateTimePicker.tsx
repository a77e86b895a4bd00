import { DateTimeWidget } from '@/components/dates/DateTimeWidget'
import { wordsOf } from '@/localisation/localised'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

/** A day or a time, or with the type "monthYear" a month. */
export function DateTimePicker({ style }: WidgetProps) {
  const { input_type, options, set } = useField()
  const { type, format, displayFormat, allowFutureDate, allowPastDate, dateRange, placeHolder, isDisabled } = options
  return (
    <DateTimeWidget
      {...frameOf(options, style)}
      {...{ type, format, displayFormat, allowFutureDate, allowPastDate, dateRange, placeHolder, isDisabled }}
      mode={input_type === 'timepicker' ? 'time' : 'date'}
      icon={options.icon}
      isIconLeft={(options.iconPosition ?? 'left').trim().toLowerCase() !== 'right'}
      value={wordsOf(options.updatedValue)}
      setDateTime={set}
      onClear={() => set('')}
    />
  )
}
