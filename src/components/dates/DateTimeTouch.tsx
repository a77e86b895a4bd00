import { StyleSheet } from 'react-native'
import { DateTimeInput } from '@/platform/views/dateTimePicker'
import type { DateTimeRequest } from '@/platform/views/dateTimePicker'
import { spokenValue } from '@/platform/screen/spokenValue'
import type { spokenState } from '../fields/FieldFrame'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { DateTimeDialog } from './DateTimeDialog'

type FieldTouchProps = {
  /** The name, the state and the value of the field, for screen readers. */
  label: string
  state: ReturnType<typeof spokenState>
  shown: string
  isDisabled: boolean
}

/** A button that covers a whole field. Screen readers use it instead of the field's visible content. */
export const FieldTouch = ({ label, state, shown, isDisabled, onPress }: FieldTouchProps & { onPress: () => void }) => (
  <TouchableButton
    role="combobox"
    label={label}
    {...state}
    {...spokenValue(shown)}
    aria-expanded={false}
    disabled={isDisabled}
    onPress={onPress}
    style={StyleSheet.absoluteFill}
  >
    <TextView style={{ opacity: 0 }}>{shown}</TextView>
  </TouchableButton>
)

type Props = FieldTouchProps & DateTimeRequest & { isInUse: boolean; onUse: (isInUse: boolean) => void }

/** Opens the phone's picker. In browsers, this is the browser's own date input. */
export function DateTimeTouch({ isInUse, onUse, ...props }: Props) {
  const { label, state, shown, isDisabled, ...request } = props
  const { fonts, uiColors, text } = useTheme()
  if (DateTimeInput && !isDisabled) {
    const font = { fontFamily: fonts.semibold, fontSize: text.body.fontSize, color: uiColors.text }
    return <DateTimeInput {...request} {...state} label={label} isFocused={isInUse} onFocusChange={onUse} font={font} />
  }
  return (
    <>
      <FieldTouch {...{ label, state, shown, isDisabled }} onPress={() => onUse(true)} />
      {isInUse && <DateTimeDialog {...request} onClose={() => onUse(false)} />}
    </>
  )
}
