import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewProps, ViewStyle } from 'react-native'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

/** Gives anything the look of a card: `useStyles(getCardStyle)`. */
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
  /** What a screen reader says in place of the content. */
  label: string
  disabled?: boolean
}

/** Content on a background of its own. With `onPress` all of it can be pressed. */
export function CardView({ style, testLabel, ...rest }: Props) {
  const card = [useStyles(getCardStyle), style]
  return rest.onPress ? (
    <TouchableButton {...rest} testLabel={testLabel} style={card} />
  ) : (
    <View {...rest} testID={testLabel} style={card} />
  )
}
