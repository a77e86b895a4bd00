import { AccessibilityInfo, TextInput } from 'react-native'
import type { HostInstance } from 'react-native'

/** In milliseconds. By then, everything has opened, closed or taken the focus that one press leads to. */
const DELAY = 100

/**
 * If one press leads to several stops, the last of these kinds counts: a dialog covers a page, and a page the button. The
 * title of the page below counts only if the pressed button has gone.
 */
const kinds = ['below', 'pressed', 'control', 'page', 'dialog'] as const
type Kind = (typeof kinds)[number]

/** Where a screen reader continues. */
type Stop = Readonly<{ view: HostInstance; kind: Kind }>

/** One press may lead to several. If a layer closes at once, such as a short wait, only its own are removed. */
let stops: readonly Stop[] = []
let words: Readonly<{ text: string }>[] = []
let isWaiting = false

/** The layers that others cover. */
const covered = new Set<HostInstance>()

const isCovered = (view: HostInstance) => [...covered].some((layer) => layer.contains(view))

const beginsWith = (title: string, text: string) => text === title || text.startsWith(`${title}, `)

/** Removes the end of a text if the reader moves to a view that says the same. */
const withoutEnd = (end: string, text: string) =>
  end && text.endsWith(`, ${end}`) ? text.slice(0, -end.length - 2) : text

function go() {
  isWaiting = false
  // A page is drawn again when it is back in front, so its list may have replaced the pressed button meanwhile.
  const connected = stops.filter(({ view }) => view.isConnected)
  const shown = connected.filter(({ view }) => !isCovered(view))
  const stop =
    kinds.flatMap((kind) => shown.filter((one) => one.kind === kind)).at(-1) ??
    // A page without a title belongs to the one below it.
    connected.findLast(({ kind }) => kind === 'below')
  const isTitle = stop?.kind === 'page' || stop?.kind === 'below'
  const title = isTitle ? stop.view.textContent : ''
  // If a text box has the focus, the screen reader moves there by itself.
  const isTyping = (isTitle || stop?.kind === 'pressed') && TextInput.State.currentlyFocusedInput()
  if (stop && !isTyping) AccessibilityInfo.sendAccessibilityEvent(stop.view, 'focus')
  const line = stop?.kind === 'control' ? stop.view.textContent : ''
  const texts = words.map(({ text }) => withoutEnd(line, text))
  // If the screen reader moves to the title, it reads it there, so the title isn't said twice.
  const said = !isTyping
    ? texts.map((text) => (title && beginsWith(title, text) ? text.slice(title.length + 2) : text))
    : texts.some((text) => beginsWith(title, text))
      ? texts
      : [title, ...texts]
  // After the move, since that would interrupt them.
  for (const one of new Set(said)) {
    if (one) AccessibilityInfo.announceForAccessibilityWithOptions(one, { queue: true })
  }
  stops = []
  words = []
}

function wait() {
  if (!isWaiting) setTimeout(go, DELAY)
  isWaiting = true
}

/** Phones don't move a screen reader to a new screen by themselves, since all screens are one window to them. */
export function moveReader(view: HostInstance, kind: Kind = 'control') {
  stops = [...stops, { view, kind }]
  wait()
}

/** Called when a part of the screen is hidden. Neither the screen reader nor the cursor may stay in it. */
export function leaveLayer(layer: HostInstance) {
  stops = stops.filter(({ view }) => !layer.contains(view))
  const cursor = TextInput.State.currentlyFocusedInput()
  if (cursor && layer.contains(cursor)) cursor.blur()
}

/** Called when another layer covers this one. Until the returned function is called, no screen reader moves into it. */
export function coverLayer(layer: HostInstance) {
  covered.add(layer)
  leaveLayer(layer)
  return () => void covered.delete(layer)
}

/**
 * Has a screen reader say the text, wherever it is, and names of pages and dialogs first. The returned function cancels
 * the text, for a view that has closed or is covered, and gives `false` if it is too late.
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
