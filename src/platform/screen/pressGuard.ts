import { useLayoutEffect } from 'react'
import { AppState } from 'react-native'
import { onTap } from './taps'

/** In milliseconds. No user can read new content and press it in less time. */
const PAUSE = 500

/** Presses before this time are ignored. */
let guardedUntil = -Infinity

/** Call this when the screen's content changes. Otherwise, a user who goes on tapping presses what they haven't read. */
export const guardPresses = () => {
  guardedUntil = performance.now() + PAUSE
}

/** Whether the user had time to read what they press. If not, the pause starts again. */
export function acceptsPress() {
  const isAccepted = performance.now() >= guardedUntil
  if (!isAccepted) guardPresses()
  return isAccepted
}

/** Guards a layer or a view whenever it comes to the front. */
export const usePressGuard = (isInFront = true) =>
  useLayoutEffect(() => {
    if (isInFront) guardPresses()
  }, [isInFront])

// Taps beside the buttons restart the pause, too.
onTap(acceptsPress)
// Another app, or a dialog of the phone, has covered this app.
AppState.addEventListener('change', (state) => state === 'active' && guardPresses())
