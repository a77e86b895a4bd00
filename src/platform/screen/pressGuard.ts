import { useLayoutEffect } from 'react'
import { AppState } from 'react-native'
import { onTap } from './taps'

/** In milliseconds. No user can read new content and press it in less time. */
const PAUSE = 500
/** A second tap within this time, in milliseconds, belongs to the first one. */
const DOUBLE_TAP = 300

/** Presses before these times are ignored: those of main buttons, such as "Confirm", and all others. */
let mainFrom = -Infinity
let othersFrom = -Infinity

/** Call this when the screen's content changes. Otherwise, a user who goes on tapping presses what they haven't read. */
export const guardPresses = () => {
  mainFrom = othersFrom = performance.now() + PAUSE
}

/**
 * Whether the user had time to read what they press. For a main button, each tap in the pause starts it again: a user who
 * goes on tapping "Next" hasn't read the payment that "Confirm" would send.
 */
export function acceptsPress(isMain = false) {
  const now = performance.now()
  const isAccepted = now >= (isMain ? mainFrom : othersFrom)
  if (now < mainFrom) mainFrom = now + PAUSE
  if (!isAccepted) othersFrom = Math.max(othersFrom, now + DOUBLE_TAP)
  return isAccepted
}

/** Guards a layer or a view whenever it comes to the front. */
export const usePressGuard = (isInFront = true) =>
  useLayoutEffect(() => {
    if (isInFront) guardPresses()
  }, [isInFront])

// Taps beside the buttons count, too.
onTap(() => acceptsPress())
// Another app, or a dialog of the phone, has covered this app.
AppState.addEventListener('change', (state) => state === 'active' && guardPresses())
