import { StyleSheet, View } from 'react-native'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ inks, size, space }: Theme) =>
  StyleSheet.create({
    dots: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: space(1), height: size(10) },
    dot: { width: size(5), height: size(5), borderRadius: size(3), backgroundColor: inks.quiet, opacity: 0.4 },
    shown: { width: size(17), backgroundColor: inks.accent, opacity: 1 },
  })

/** How many pages stand side by side, and which one is in view. */
export function PageDots({ count, current }: { count: number; current: number }) {
  const styles = useStyles(makeStyles)
  return (
    <View style={styles.dots}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.dot, index === current && styles.shown]} />
      ))}
    </View>
  )
}
