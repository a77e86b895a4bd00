import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, Platform, ScrollView, StyleSheet, View } from 'react-native'
import { dimens } from '@/core/theme/dimensions'
import { useText } from '@/localisation/strings'
import { isMotionReduced } from '@/platform/screen/motion'
import { announceDialog } from '@/platform/screen/readerFocus'
import { useInsets } from '../layout/useInsets'
import { useOwnPresence } from '../layout/motion'
import { useSpoken } from '../layout/useSpoken'
import { SchemeLogo } from '../pictures/SchemeLogo'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import type { OverlayViewProps } from './OverlayView'

const SECOND = 1000
/** The ring's thickness at the start of each second. */
const THICKNESS = 10

const sideOf = ({ size }: Theme) => size(1.2 * dimens.LoginImageWidthHeight)

const makeStyles = (theme: Theme) => {
  const { uiColors, space } = theme
  const side = sideOf(theme)
  const disc = { width: side, height: side, borderRadius: side / 2 }
  return StyleSheet.create({
    page: { backgroundColor: uiColors.background },
    content: { flexGrow: 1, alignItems: 'center', padding: space(4), gap: space(2) },
    middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space(3) },
    ring: { ...disc, alignItems: 'center', justifyContent: 'center', backgroundColor: uiColors.accent },
    hole: { ...disc, position: 'absolute', backgroundColor: uiColors.background },
    words: { textAlign: 'center' },
  })
}

/** The elapsed part of the current second, from 0 to 1. */
function useSecond(seconds: number) {
  const [second] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (isMotionReduced()) return
    second.setValue(0)
    const motion = Animated.timing(second, {
      toValue: 1,
      duration: SECOND,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
      isInteraction: false,
    })
    motion.start()
    return () => motion.stop()
  }, [second, seconds])
  return second
}

/** Shown while a payment is pending. The user can't close it. It closes with the bank's answer, or when the time is up. */
export function PaymentCountdown({ shows, close }: OverlayViewProps<'countdown'>) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { top, bottom } = useInsets()
  const [countdown, setCountdown] = useState(shows.seconds)
  const end = useEffectEvent(() => close('over'))
  useEffect(() => {
    // Several seconds may pass between two renders.
    let left = shows.seconds
    const clock = setInterval(() => (left > 0 ? setCountdown(--left) : end()), SECOND)
    return () => clearInterval(clock)
  }, [shows])

  const thin = 1 - (2 * THICKNESS) / sideOf(useTheme())
  const scale = useSecond(countdown).interpolate({ inputRange: [0, 1], outputRange: [thin, 1] })
  const [title, message] = [text('common.mmqr.processpaymenttitle'), text('common.mmqr.processpaymenmessage')]
  const name = `${title}. ${message}`
  useSpoken(name, announceDialog)
  return (
    <Animated.View
      role="dialog"
      aria-label={name}
      style={[
        StyleSheet.absoluteFill,
        styles.page,
        { opacity: useOwnPresence(), paddingTop: top, paddingBottom: bottom },
      ]}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.middle}>
          <View style={styles.ring}>
            <Animated.View style={[styles.hole, { transform: [{ scale }] }]} />
            <TextView kind="figure" weight="bold" color="accentText">
              {String(countdown)}
            </TextView>
          </View>
          <TextView isWording kind="heading" weight="bold" style={styles.words}>
            {title}
          </TextView>
          <TextView isWording style={styles.words}>
            {message}
          </TextView>
        </View>
        <SchemeLogo />
      </ScrollView>
    </Animated.View>
  )
}
