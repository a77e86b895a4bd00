import { createContext, use, useEffectEvent, useLayoutEffect, useState } from 'react'
import { Animated, Easing, Platform } from 'react-native'
import { isMotionReduced } from '@/platform/screen/motion'

/** Animates from 0 (hidden) to 1 (visible) in 200 ms, slower at the end, and back. */
export function usePresence(isVisible: boolean, onHidden: () => void, duration = 200) {
  const [presence] = useState(() => new Animated.Value(0))
  const leave = useEffectEvent(onHidden)
  useLayoutEffect(() => {
    const motion = Animated.timing(presence, {
      toValue: isVisible ? 1 : 0,
      duration: isMotionReduced() ? 0 : duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    })
    motion.start(({ finished }) => finished && !isVisible && leave())
    return () => motion.stop()
  }, [presence, isVisible, duration])
  return presence
}

/** The animation of the surrounding overlay. */
export const PresenceContext = createContext(new Animated.Value(1))
export const useOwnPresence = () => use(PresenceContext)
