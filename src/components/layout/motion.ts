import { createContext, use, useEffectEvent, useLayoutEffect, useState } from 'react'
import { Animated, Easing, Platform } from 'react-native'
import { isMotionReduced } from '@/platform/screen/motion'

/** Runs from 0, when away, to 1, when here: 200 ms, slowing down at the end. */
export function usePresence(isHere: boolean, onGone: () => void, duration = 200) {
  const [presence] = useState(() => new Animated.Value(0))
  const leave = useEffectEvent(onGone)
  useLayoutEffect(() => {
    const motion = Animated.timing(presence, {
      toValue: isHere ? 1 : 0,
      duration: isMotionReduced() ? 0 : duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    })
    motion.start(({ finished }) => finished && !isHere && leave())
    return () => motion.stop()
  }, [presence, isHere, duration])
  return presence
}

/** How far the overlay has come that a component stands in. */
export const PresenceContext = createContext(new Animated.Value(1))
export const useOwnPresence = () => use(PresenceContext)
