import { View } from 'react-native'
import { OccurrenceChipGroup } from '@/components/choices/OccurrenceChipGroup'
import { CustomTimePicker } from '@/components/dates/CustomTimePicker'
import { CustomTimePickerNew } from '@/components/dates/CustomTimePickerNew'
import { DateTimeWidget } from '@/components/dates/DateTimeWidget'
import { useTheme } from '@/components/theme'
import { DateTimeUtils } from '@/core/time/dateTime'
import { isEmpty } from '@/core/values/validators'
import {
  isIdle,
  keepSchedule,
  openParts,
  readSchedule,
  recurrences,
  SCHEDULE_DATE,
  weekdays,
} from '@/forms/page/inputs/schedule'
import type { Schedule } from '@/forms/page/inputs/schedule'
import { useText } from '@/localisation/strings'
import { useField } from '../field'
import type { WidgetProps } from '../field'

const ALL = 'all'

/** Turns a weekday over, or all of them. */
function turn(weeks: readonly string[], day: string): readonly string[] {
  const isOn = day === ALL ? weeks.length === weekdays.length : weeks.includes(day)
  if (day === ALL) return isOn ? [] : weekdays.map(([code]) => code)
  return isOn ? weeks.filter((other) => other !== day) : [...weeks, day]
}

/** When a payment repeats: how often, between which days, and at what hour. */
export function OccuranceComponent({ style }: WidgetProps) {
  const { options, set } = useField()
  const { space } = useTheme()
  const text = useText()
  const schedule = readSchedule(options.updatedValue)
  const { type, weeks, month, startDate, endDate, times, periods } = schedule
  // A start that is still being typed may lie behind the end for a moment, and must not move it.
  const report = (change: Partial<Schedule>) => set({ ...keepSchedule(options.updatedValue), ...change })
  const isRequired = options.required || !isEmpty(options.updatedValue)
  const open = openParts(schedule)
  const isComplete = !Object.values(open).some(Boolean)
  const errorOf = (part: keyof typeof open) => (open[part] ? options.error : undefined)
  const date = { format: SCHEDULE_DATE, displayFormat: SCHEDULE_DATE, allowFutureDate: true, style: { flex: 1 } }
  return (
    <View style={[{ gap: space(3) }, style]}>
      <OccurrenceChipGroup
        header={text('common.occurance')}
        isRequired={isRequired}
        error={errorOf('type')}
        data={recurrences.map(([value, key]) => ({ value, label: text(key) }))}
        isChosen={({ value }) => value === type}
        // Whoever pays once after all presses the chosen one again.
        onPress={({ value }) =>
          value === type && !options.required ? set(undefined) : report({ type: String(value) })
        }
      />
      {type === '3' && (
        <CustomTimePickerNew
          header={text('common.selectDayOfTheMonth')}
          error={errorOf('month')}
          selectedDate={month}
          onDateSelect={(day) => report({ month: day })}
        />
      )}
      {type === '2' && (
        <OccurrenceChipGroup
          isMany
          header={text('common.selectDayOfTheWeek')}
          isRequired
          error={errorOf('weeks')}
          data={[
            ...weekdays.map(([value, key]) => ({ value, label: text(key) })),
            { value: ALL, label: text('common.all') },
          ]}
          isChosen={({ value }) => (value === ALL ? weeks.length === weekdays.length : weeks.includes(String(value)))}
          onPress={({ value }) => report({ weeks: turn(weeks, String(value)) })}
        />
      )}
      <View style={{ flexDirection: 'row', gap: space(2) }}>
        <DateTimeWidget
          {...date}
          label={text('common.startDate')}
          isRequired={isRequired}
          value={startDate}
          allowPastDate={false}
          setDateTime={(day) => report({ startDate: day })}
        />
        <DateTimeWidget
          {...date}
          label={text('common.endDate')}
          isRequired={isRequired && endDate !== ''}
          error={isComplete && isIdle(schedule) ? options.error : undefined}
          value={endDate}
          firstDay={DateTimeUtils.convertDate(startDate)}
          setDateTime={(day) => report({ endDate: day })}
        />
      </View>
      <CustomTimePicker
        header={text('common.selectTime')}
        isRequired={isRequired}
        error={errorOf('time')}
        times={times}
        periods={periods}
        onTimeSelect={(hour) => report({ times: hour })}
        onAMPMSelect={(half) => report({ periods: half })}
      />
    </View>
  )
}
