import { AccessibilityInfo, TextInput } from 'react-native'
import type { HostInstance } from 'react-native'

/** In milliseconds. What opens, closes and takes the cursor at one press has settled by then. */
const SETTLED = 100

/** Where a screen reader goes on. */
type Stop = Readonly<{ view: HostInstance; isNewPage: boolean }>

let stop: Stop | undefined
let words: string[] = []
let isWaiting = false

function go() {
  isWaiting = false
  // The cursor leads it into a field by itself.
  const isTyping = stop?.isNewPage && TextInput.State.currentlyFocusedInput()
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
export function leadReader(view: HostInstance, isNewPage = false) {
  if (stop?.isNewPage && !isNewPage) return
  stop = { view, isNewPage }
  wait()
}

/** Has a screen reader say it, wherever it stands. */
export function say(one: string) {
  words.push(one)
  wait()
}
