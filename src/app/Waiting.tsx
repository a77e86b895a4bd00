import { StyleSheet, View } from 'react-native'
import { useTheme } from '../components/theme'
import { Mark } from './Mark'

/** While everything waits, the whole screen is in the accent. */
export function Waiting() {
  const { colors, size } = useTheme()
  return (
    <View role="progressbar" style={[styles.page, { backgroundColor: colors.accent }]}>
      <Mark size={size(80)} color={colors.white} />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
