import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ inks, space }: Theme) =>
  StyleSheet.create({ line: { height: 1, marginHorizontal: space(2), backgroundColor: inks.line } })

/** A thin line between rows. */
export const Separator = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[useStyles(makeStyles).line, style]} />
)
