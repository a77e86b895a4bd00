import type { StyleProp, ViewStyle } from 'react-native'
import { isEmpty } from '@/core/values/validators'
import { sameValue } from '@/forms/page/choices'
import { Chips } from '../choices/Chips'
import { FieldFrame, spokenLabel } from '../fields/FieldFrame'

const hours = Array.from({ length: 12 }, (_, index) => ({ value: index + 1 }))
const halves = [{ value: 'AM' }, { value: 'PM' }]

type Props = {
  /** From 1 to 12; "" if there is none. */
  times: number | string
  /** "AM" or "PM" */
  periods: string
  header?: string
  isRequired?: boolean
  error?: string
  onTimeSelect: (hour: number) => void
  onAMPMSelect: (half: string) => void
  style?: StyleProp<ViewStyle>
}

/** Lets the user choose an hour of the day. */
export function CustomTimePicker({
  times,
  periods,
  header,
  isRequired,
  error,
  onTimeSelect,
  onAMPMSelect,
  style,
}: Props) {
  const frame = { label: header, isRequired, error }
  const partOf = (value: number | string) => {
    const isWrong = Boolean(error) && isEmpty(value)
    return { label: spokenLabel({ ...frame, error: isWrong ? error : undefined }), isWrong, isRequired: true }
  }
  return (
    <FieldFrame {...frame} style={style}>
      <Chips
        {...partOf(times)}
        data={hours}
        numColumns={6}
        isChosen={({ value }) => sameValue(value, times)}
        onPress={({ value }) => onTimeSelect(Number(value))}
      />
      <Chips
        {...partOf(periods)}
        data={halves}
        isChosen={({ value }) => value === periods}
        onPress={({ value }) => onAMPMSelect(String(value))}
      />
    </FieldFrame>
  )
}
