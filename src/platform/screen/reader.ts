import { AccessibilityInfo, TextInput } from 'react-native'
import type { HostInstance } from 'react-native'

/** In milliseconds. What opens, closes and takes the cursor at one press has settled by then. */
const SETTLED = 100

/** Of what one press leads to, the last of these counts: a dialog lies over a new page, and that over what was pressed. */
const kinds = ['pressed', 'control', 'page', 'dialog'] as const
type Kind = (typeof kinds)[number]

/** Where a screen reader goes on. */
type Stop = Readonly<{ view: HostInstance; kind: Kind }>

/** One press may lead to several. What lies in a layer that goes, such as a short wait, must leave the others. */
let stops: readonly Stop[] = []
let words: Readonly<{ text: string }>[] = []
let isWaiting = false

const beginsWith = (title: string, text: string) => text === title || text.startsWith(`${title}, `)

/** Without the end, if that stands where the reader goes. */
const withoutEnd = (end: string, text: string) =>
  end && text.endsWith(`, ${end}`) ? text.slice(0, -end.length - 2) : text

function go() {
  isWaiting = false
  const stop = kinds.flatMap((kind) => stops.filter((one) => one.kind === kind)).at(-1)
  const title = stop?.kind === 'page' ? stop.view.textContent : ''
  // The cursor leads it into a field by itself.
  const isTyping = (stop?.kind === 'page' || stop?.kind === 'pressed') && TextInput.State.currentlyFocusedInput()
  if (stop && !isTyping) AccessibilityInfo.sendAccessibilityEvent(stop.view, 'focus')
  const line = stop?.kind === 'control' ? stop.view.textContent : ''
  const texts = words.map(({ text }) => withoutEnd(line, text))
  // Where it goes to the title, it reads that there.
  const said = !isTyping
    ? texts.map((text) => (title && beginsWith(title, text) ? text.slice(title.length + 2) : text))
    : texts.some((text) => beginsWith(title, text))
      ? texts
      : [title, ...texts]
  // Afterwards: the next stop would cut them short.
  for (const one of new Set(said)) {
    if (one) AccessibilityInfo.announceForAccessibilityWithOptions(one, { queue: true })
  }
  stops = []
  words = []
}

function wait() {
  if (!isWaiting) setTimeout(go, SETTLED)
  isWaiting = true
}

/** To the phone all screens are one window, so it leads a screen reader nowhere by itself. */
export function leadReader(view: HostInstance, kind: Kind = 'control') {
  stops = [...stops, { view, kind }]
  wait()
}

/** Something has come to lie over this layer: a screen reader isn't led into it any more, nor the cursor. */
export function leaveLayer(layer: HostInstance) {
  stops = stops.filter(({ view }) => !layer.contains(view))
  const cursor = TextInput.State.currentlyFocusedInput()
  if (cursor && layer.contains(cursor)) cursor.blur()
}

/**
 * Has a screen reader say it, wherever it stands; the name of a page or a dialog before all else. Gives the function that
 * takes it back, for what has gone or been covered, and tells whether it could.
 */
export function speak(text: string, isName = false) {
  const own = { text }
  words = isName ? [own, ...words] : [...words, own]
  wait()
  return () => {
    const isUnsaid = words.includes(own)
    words = words.filter((one) => one !== own)
    return isUnsaid
  }
}
