import type { StyleProp, ViewStyle } from 'react-native'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { RadioMark, TickBox } from './marks'
import type { MarkProps } from './marks'

const makeRow = ({ size }: Theme): ViewStyle => ({
  flexDirection: 'row',
  justifyContent: 'flex-start',
  alignItems: 'center',
  gap: size(7),
})
const label: ViewStyle = { flexShrink: 1 }

type Props = MarkProps & {
  label: string
  onPress: () => void
  /** Use "radio" if the user can choose only one of several. */
  role?: 'radio' | 'checkbox'
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

/** One of several choices, with a mark in front of it. */
export function CheckBox({ onPress, role = 'checkbox', testLabel, style, ...rest }: Props) {
  const { isChosen = false, isDisabled } = rest
  const Mark = role === 'radio' ? RadioMark : TickBox
  return (
    <TouchableButton
      role={role}
      label={rest.label}
      aria-checked={isChosen}
      disabled={isDisabled}
      onPress={onPress}
      testLabel={testLabel ?? `itb${rest.label}`}
      style={[useStyles(makeRow), style]}
    >
      <Mark {...rest} />
      <TextView
        weight={isChosen ? 'semibold' : 'regular'}
        color={isDisabled ? 'textDisabled' : isChosen ? 'accentText' : 'text'}
        style={label}
        testLabel={`tv${rest.label}`}
      >
        {rest.label}
      </TextView>
    </TouchableButton>
  )
}
