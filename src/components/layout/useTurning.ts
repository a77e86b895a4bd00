import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { isMotionReduced } from '@/platform/screen/motion'

/** In milliseconds. */
const PAGE_TIME = 3000

/** Turns to the next page after a while, if the screen is in front and no button on the page has the focus. */
export function useTurning(count: number) {
  const [page, setPage] = useState(0)
  const [isHeld, setHeld] = useState(false)
  const isFront = useIsFocused()
  useEffect(() => {
    if (count < 2 || isHeld || !isFront) return
    const clock = setTimeout(() => !isMotionReduced() && setPage((page + 1) % count), PAGE_TIME)
    return () => clearTimeout(clock)
  }, [count, isHeld, isFront, page])
  return { page, setPage, hold: { onFocus: () => setHeld(true), onBlur: () => setHeld(false) } }
}
