import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { isMotionReduced } from '@/platform/screen/motion'

/** In milliseconds. */
const STAY = 3000

/** Turns to the next page after a while, as long as somebody looks on and nobody is about to press. */
export function useTurning(count: number) {
  const [page, setPage] = useState(0)
  const [isHeld, setHeld] = useState(false)
  const isFront = useIsFocused()
  useEffect(() => {
    if (count < 2 || isHeld || !isFront) return
    const clock = setTimeout(() => !isMotionReduced() && setPage((page + 1) % count), STAY)
    return () => clearTimeout(clock)
  }, [count, isHeld, isFront, page])
  return { page, setPage, hold: { onFocus: () => setHeld(true), onBlur: () => setHeld(false) } }
}
