import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Animated, Easing, Platform } from 'react-native'
import { isMotionReduced } from '@/platform/screen/motion'

/** Draws attention to new content, which grows by 5 % and shrinks again, once. */
export function Pulse({ children }: { children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (isMotionReduced()) return undefined
    const motion = Animated.timing(progress, {
      toValue: 1,
      duration: 3000,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    })
    motion.start()
    return () => motion.stop()
  }, [progress])
  const scale = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.05, 1] })
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>
}
