import type { StyleProp, ViewStyle } from 'react-native'
import { isEmpty } from '@/core/values/validators'
import { choiceText, sameValue } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/page/options'
import { ChoiceGrid } from '../choices/ChoiceGrid'
import { RadioButton } from '../choices/RadioButton'
import { FieldFrame, spokenLabel } from '../fields/FieldFrame'

const hours = Array.from({ length: 12 }, (_, place) => ({ value: place + 1 }))
const halves = [{ value: 'AM' }, { value: 'PM' }]

type Props = {
  /** From 1 to 12; "" if there is none. */
  times: number | string
  /** "AM" or "PM" */
  periods: string
  header?: string
  error?: string
  onTimeSelect: (hour: number) => void
  onAMPMSelect: (half: string) => void
  style?: StyleProp<ViewStyle>
}

/** An hour of the day. */
export function CustomTimePicker({ times, periods, header, error, onTimeSelect, onAMPMSelect, style }: Props) {
  const frame = { label: header, isRequired: true, error }
  const draw = (
    items: readonly ChoiceItem[],
    columns: number,
    chosen: number | string,
    report: (value: string) => void,
  ) => (
    <ChoiceGrid role="radiogroup" aria-label={spokenLabel(frame)} items={items} columns={columns}>
      {(item, place) => (
        <RadioButton
          key={place}
          label={choiceText(item)}
          isChosen={sameValue(item.value, chosen)}
          isWrong={Boolean(error) && isEmpty(chosen)}
          onPress={() => report(choiceText(item))}
        />
      )}
    </ChoiceGrid>
  )
  return (
    <FieldFrame {...frame} style={style}>
      {draw(hours, 6, times, (hour) => onTimeSelect(Number(hour)))}
      {draw(halves, 2, periods, onAMPMSelect)}
    </FieldFrame>
  )
}
