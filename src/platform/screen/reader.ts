import { AccessibilityInfo, TextInput } from 'react-native'
import type { HostInstance } from 'react-native'

/** In milliseconds. What opens, closes and takes the cursor at one press has settled by then. */
const SETTLED = 100

/** Where a screen reader goes on: on a new page, at what was pressed before, or anywhere else. */
type Stop = Readonly<{ view: HostInstance; kind: 'page' | 'pressed' | 'part' }>

let stop: Stop | undefined
let words: string[] = []
let isWaiting = false

function go() {
  isWaiting = false
  // The cursor leads it into a field by itself.
  const isTyping = stop?.kind !== 'part' && TextInput.State.currentlyFocusedInput()
  if (stop && !isTyping) AccessibilityInfo.sendAccessibilityEvent(stop.view, 'focus')
  // Afterwards: the next stop would cut them short.
  for (const one of words) AccessibilityInfo.announceForAccessibilityWithOptions(one, { queue: true })
  stop = undefined
  words = []
}

function wait() {
  if (!isWaiting) setTimeout(go, SETTLED)
  isWaiting = true
}

/**
 * To the phone all screens are one window, so it leads a screen reader nowhere by itself. Of what one press leads to, a
 * new page comes before the button that was pressed.
 */
export function leadReader(view: HostInstance, kind: Stop['kind'] = 'part') {
  if (stop?.kind === 'page' && kind !== 'page') return
  stop = { view, kind }
  wait()
}

/** Has a screen reader say it, wherever it stands. */
export function say(one: string) {
  words.push(one)
  wait()
}
