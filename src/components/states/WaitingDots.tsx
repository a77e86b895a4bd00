import { useEffect, useState } from 'react'
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { isMotionReduced } from '@/platform/screen/motion'
import { useTheme } from '../theme'

const PERIOD = 1200

/** Three dots that swell one after another. */
export function WaitingDots({ color = 'accent' }: { color?: UiColor }) {
  const { uiColors, size } = useTheme()
  const [turn] = useState(() => new Animated.Value(1))

  useEffect(() => {
    if (isMotionReduced()) return
    turn.setValue(0)
    const motion = Animated.loop(
      Animated.timing(turn, {
        toValue: 3,
        duration: PERIOD,
        easing: Easing.linear,
        useNativeDriver: Platform.OS !== 'web',
        isInteraction: false, // otherwise, long lists draw their next rows only after its end
      }),
    )
    motion.start()
    return () => motion.stop()
  }, [turn])

  const side = size(12)
  return (
    <View style={[styles.row, { gap: size(4), height: size(20) }]}>
      {[0, 1, 2].map((index) => {
        const swell = (small: number) =>
          turn.interpolate({
            inputRange: [0, 1, 2, 3],
            outputRange: [0, 1, 2, 0].map((at) => (at === index ? 1 : small)),
          })
        const look = { opacity: swell(0.5), transform: [{ scale: swell(0.57) }] }
        return (
          <Animated.View
            key={index}
            style={[{ width: side, height: side, borderRadius: side / 2, backgroundColor: uiColors[color] }, look]}
          />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } })
