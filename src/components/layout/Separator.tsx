import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({ line: { height: 1, marginHorizontal: space(2), backgroundColor: uiColors.divider } })

/** A thin line between rows. */
export const Separator = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[useStyles(makeStyles).line, style]} />
)
