import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({ line: { height: 1, marginHorizontal: space(2), backgroundColor: uiColors.divider } })

type Props = {
  /** Runs from one colour of the theme to another. */
  isGradient?: boolean
  style?: StyleProp<ViewStyle>
}

/** A thin line between rows. */
export function Separator({ isGradient, style }: Props) {
  const { linearStart, linearEnd } = useTheme().colors
  const line = [useStyles(makeStyles).line, style]
  if (!isGradient) return <View style={line} />
  return <LinearGradient colors={[linearStart, linearEnd]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={line} />
}
