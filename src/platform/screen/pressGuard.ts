import { useLayoutEffect } from 'react'
import { AppState } from 'react-native'
import { onTap } from './taps'

/** In milliseconds. Nobody reads what has come up and presses it faster. */
const PAUSE = 500

/** Until then no press counts. */
let guardedUntil = -Infinity

/** Something else has come to stand on the screen. Whoever taps on, or presses Enter again, would press it unseen. */
export const guardPresses = () => {
  guardedUntil = performance.now() + PAUSE
}

/** Whether the user can have seen what they press. If not, the pause begins anew. */
export function acceptsPress() {
  const isSeen = performance.now() >= guardedUntil
  if (!isSeen) guardPresses()
  return isSeen
}

/** Guards a layer or a view whenever it comes to the front. */
export const usePressGuard = (isInFront = true) =>
  useLayoutEffect(() => {
    if (isInFront) guardPresses()
  }, [isInFront])

// A tap that lands beside every button is no pause either.
onTap(acceptsPress)
// Another app, or a question of the phone's own, has lain over this one.
AppState.addEventListener('change', (state) => state === 'active' && guardPresses())
