import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { onTouch } from '@/platform/screen/touches'

/** In milliseconds. */
const PAUSE = 500

/**
 * Whoever taps on while the bank is asked would press what appears under the finger, such as "Confirm". It takes all
 * taps until the finger has paused, and hears also of those that land elsewhere.
 */
export function TapGuard() {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    if (isOver) return
    const wait = () => setTimeout(() => setOver(true), PAUSE)
    let pause = wait()
    const forget = onTouch(() => {
      clearTimeout(pause)
      pause = wait()
    })
    return () => {
      clearTimeout(pause)
      forget()
    }
  }, [isOver])
  return isOver ? null : <View aria-hidden onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
}
