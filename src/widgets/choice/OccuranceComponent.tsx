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
  normalizeSchedule,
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

/** Switches a weekday on or off, or all of them. */
function toggleDay(weeks: readonly string[], day: string): readonly string[] {
  const isOn = day === ALL ? weeks.length === weekdays.length : weeks.includes(day)
  if (day === ALL) return isOn ? [] : weekdays.map(([code]) => code)
  return isOn ? weeks.filter((other) => other !== day) : [...weeks, day]
}

/** The schedule of a repeated payment: how often, from when to when, and at what time. */
export function OccuranceComponent({ style }: WidgetProps) {
  const { options, set } = useField()
  const { space } = useTheme()
  const text = useText()
  const schedule = readSchedule(options.updatedValue)
  const { type, weeks, month, startDate, endDate, times, periods } = schedule
  // While the user types the start date, it may be after the end date for a moment, which must not change the end date.
  const update = (change: Partial<Schedule>) => set({ ...normalizeSchedule(options.updatedValue), ...change })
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
        // A second press on the chosen recurrence clears the schedule, so that the user can pay just once.
        onPress={({ value }) =>
          value === type && !options.required ? set(undefined) : update({ type: String(value) })
        }
      />
      {type === '3' && (
        <CustomTimePickerNew
          header={text('common.selectDayOfTheMonth')}
          error={errorOf('month')}
          selectedDate={month}
          onDateSelect={(day) => update({ month: day })}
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
          onPress={({ value }) => update({ weeks: toggleDay(weeks, String(value)) })}
        />
      )}
      <View style={{ flexDirection: 'row', gap: space(2) }}>
        <DateTimeWidget
          {...date}
          label={text('common.startDate')}
          isRequired={isRequired}
          value={startDate}
          allowPastDate={false}
          setDateTime={(day) => update({ startDate: day })}
        />
        <DateTimeWidget
          {...date}
          label={text('common.endDate')}
          isRequired={isRequired && endDate !== ''}
          error={isComplete && isIdle(schedule) ? options.error : undefined}
          value={endDate}
          firstDay={DateTimeUtils.convertDate(startDate)}
          setDateTime={(day) => update({ endDate: day })}
        />
      </View>
      <CustomTimePicker
        header={text('common.selectTime')}
        isRequired={isRequired}
        error={errorOf('time')}
        times={times}
        periods={periods}
        onTimeSelect={(hour) => update({ times: hour })}
        onAMPMSelect={(half) => update({ periods: half })}
      />
    </View>
  )
}
