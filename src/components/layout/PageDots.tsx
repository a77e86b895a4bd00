import { StyleSheet, View } from 'react-native'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTabs } from '../tabs/useTabs'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    dots: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: space(1), height: size(10) },
    buttons: { flexDirection: 'row', justifyContent: 'center' },
    button: { alignItems: 'center' },
    dot: { width: size(5), height: size(5), borderRadius: size(3), backgroundColor: uiColors.textMuted, opacity: 0.4 },
    shown: { width: size(17), backgroundColor: uiColors.accent, opacity: 1 },
  })

/** Shows how many pages there are, and which one is visible. */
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

type Props = { titles: readonly string[]; current: number; onChoose: (index: number) => void }

/** The same as buttons, for pages that users of a keyboard or a mouse can't reach otherwise. */
export function PageDotButtons({ titles, current, onChoose }: Props) {
  const styles = useStyles(makeStyles)
  const { list, tab } = useTabs(titles, current, onChoose)
  return (
    <View {...list} style={styles.buttons}>
      {titles.map((_, index) => (
        <TouchableButton key={index} {...tab(index)} style={styles.button}>
          <View style={[styles.dot, index === current && styles.shown]} />
        </TouchableButton>
      ))}
    </View>
  )
}
