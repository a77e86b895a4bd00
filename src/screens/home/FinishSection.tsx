import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'

/** In milliseconds. Until then the page above may still grow. */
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

/** Where the page ends, and nobody needs to look further. */
export function FinishSection() {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    const clock = setTimeout(() => setShown(true), DELAY)
    return () => clearTimeout(clock)
  }, [])
  // Its place is there from the start, so that the page needn't move.
  if (!isShown) return <View style={{ height: size(220) }} />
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
