import type { StyleProp, ViewStyle } from 'react-native'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { TickBox } from './marks'
import type { MarkState } from './marks'

const makeRow = ({ size }: Theme): ViewStyle => ({
  flexDirection: 'row',
  justifyContent: 'flex-start',
  alignItems: 'center',
  gap: size(7),
})
const label: ViewStyle = { flexShrink: 1 }

type Props = MarkState & {
  label: string
  onPress: () => void
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

/** One of several things that can be ticked. */
export function CheckBox({ onPress, testLabel, style, ...rest }: Props) {
  const { isChosen = false, isDisabled } = rest
  return (
    <TouchableButton
      role="checkbox"
      label={rest.label}
      aria-checked={isChosen}
      disabled={isDisabled}
      onPress={onPress}
      testLabel={testLabel}
      style={[useStyles(makeRow), style]}
    >
      <TickBox {...rest} />
      <TextView
        weight={isChosen ? 'semibold' : 'regular'}
        ink={isDisabled ? 'off' : isChosen ? 'tone' : 'ink'}
        style={label}
      >
        {rest.label}
      </TextView>
    </TouchableButton>
  )
}
