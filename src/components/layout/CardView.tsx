import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewProps, ViewStyle } from 'react-native'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

/** The style of a card: `useStyles(getCardStyle)`. */
export const getCardStyle = ({ uiColors, radius, shadow, space }: Theme): ViewStyle => ({
  backgroundColor: uiColors.card,
  borderRadius: radius.card,
  boxShadow: shadow.card,
  padding: space(2),
})

type Props = {
  style?: StyleProp<ViewStyle>
  onLayout?: ViewProps['onLayout']
  testLabel?: string
  children?: ReactNode
} & (Pressed | { onPress?: undefined })

type Pressed = {
  onPress: () => void
  /** For screen readers, in place of the content. */
  label: string
  disabled?: boolean
}

/** A card. With `onPress`, the whole card can be pressed. */
export function CardView({ style, testLabel = 'btnCardView', ...rest }: Props) {
  const card = [useStyles(getCardStyle), style]
  return rest.onPress ? (
    <TouchableButton {...rest} testLabel={testLabel} style={card} />
  ) : (
    <View {...rest} testID={testLabel} style={card} />
  )
}
