import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

/** In milliseconds. */
const PAUSE = 500

/**
 * Whoever taps on while the bank is asked would press what appears under the finger, such as "Confirm". It takes all
 * taps until the finger has paused.
 */
export function TapGuard() {
  const [taps, setTaps] = useState(0)
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    const pause = setTimeout(() => setOver(true), PAUSE)
    return () => clearTimeout(pause)
  }, [taps])
  const take = () => {
    setTaps((count) => count + 1)
    return true
  }
  return isOver ? null : <View aria-hidden onStartShouldSetResponder={take} style={StyleSheet.absoluteFill} />
}
