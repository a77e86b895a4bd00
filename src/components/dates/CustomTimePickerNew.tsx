import { useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { OccurrenceChipGroup } from '../choices/OccurrenceChipGroup'
import { TextView } from '../text/TextView'

const days: readonly ChoiceItem[] = Array.from({ length: 31 }, (_, index) => ({ value: index + 1 }))

type Props = {
  /** From 1 to 31; "" if there is none. */
  selectedDate: number | ''
  header?: string
  error?: string
  onDateSelect: (day: number) => void
  style?: StyleProp<ViewStyle>
}

/** Lets the user choose a day of the month. The last day is sent as 31, which the bank adapts to shorter months. */
export function CustomTimePickerNew({ selectedDate, header, error, onDateSelect, style }: Props) {
  const text = useText()
  /** Whether the user has pressed the last day by its name instead of 31. */
  const [isNamed, setNamed] = useState(false)
  const last = { value: 31, label: text('schedule.lastDayOfTheMonth') }
  return (
    <OccurrenceChipGroup
      header={header}
      isRequired
      error={error}
      data={[...days, last]}
      numColumns={7}
      isLastWide
      isChosen={({ value, label }) => value === selectedDate && (value !== 31 || isNamed === (label !== undefined))}
      onPress={({ value, label }) => {
        setNamed(label !== undefined)
        onDateSelect(Number(value))
      }}
      style={style}
    >
      <TextView isWording kind="caption" color="textMuted">
        {text('schedule.monthsNote')}
      </TextView>
    </OccurrenceChipGroup>
  )
}
