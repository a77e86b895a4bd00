import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'

/** In milliseconds. Until then, the sections above may still load and grow. */
const DELAY = 4000

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    block: {
      height: size(220),
      paddingBottom: size(40), // clear of the bottom menu
      alignItems: 'center',
      justifyContent: 'center',
      gap: space(2),
      backgroundColor: uiColors.accentBackground,
    },
    edge: {
      position: 'absolute',
      top: 0,
      start: 0,
      end: 0,
      height: size(35),
      backgroundColor: uiColors.background,
      borderBottomStartRadius: radius.sheet,
      borderBottomEndRadius: radius.sheet,
    },
  })

/** Marks the end of the page. */
export function FinishSection() {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const [isVisible, setVisible] = useState(false)
  useEffect(() => {
    const clock = setTimeout(() => setVisible(true), DELAY)
    return () => clearTimeout(clock)
  }, [])
  // The space is kept free from the start, so that the page doesn't move.
  if (!isVisible) return <View style={{ height: size(220) }} />
  return (
    <View style={styles.block}>
      <View style={styles.edge} />
      <TextView isWording kind="heading" weight="bold" color="white" testLabel="tvThatsall">
        {text('dashboard.endOfSectionTitle')}
      </TextView>
      <SvgIcon name="ic_logo_white" width={size(40)} height={size(40)} />
    </View>
  )
}
