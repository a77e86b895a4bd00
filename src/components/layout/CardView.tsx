import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewProps, ViewStyle } from 'react-native'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

export const getCardStyle = ({ uiColors, radius, shadow, space }: Theme): ViewStyle => ({
  backgroundColor: uiColors.card,
  borderRadius: radius.card,
  boxShadow: shadow.card,
  padding: space(2),
})

/** With `StyleSheet`, the `paddingHorizontal` of a caller wins over this padding in browsers, too. */
const makeStyles = (theme: Theme) => StyleSheet.create({ card: getCardStyle(theme) })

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
  const card = [useStyles(makeStyles).card, style]
  return rest.onPress ? (
    <TouchableButton {...rest} testLabel={testLabel} style={card} />
  ) : (
    <View {...rest} testID={testLabel} style={card} />
  )
}
