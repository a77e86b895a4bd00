import type * as phone from './readerFocus'

function goTo(element: HTMLElement) {
  element.tabIndex = -1
  // The user can't press it, so it needs no focus ring.
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
}

/** The titles of the open screens. The last one is in front. */
const titles = new Set<HTMLElement>()

/** Moves the focus to the title of the page in front. */
function focusPageTitle() {
  for (const title of [...titles].reverse()) {
    goTo(title)
    // A hidden title doesn't accept the focus.
    if (title.matches(':focus')) return
  }
}

/** In milliseconds. Until then, a new view may take the focus, or a dialog may return it. */
const HANDOVER = 100

/** The element that had the focus last. */
let focused: HTMLElement | null = null
addEventListener('focusin', ({ target }) => (focused = target instanceof HTMLElement ? target : null))

// If a pressed button such as "Try Again" disappears, browsers forget the focus, and screen readers say nothing.
new MutationObserver(() => {
  if (!focused || (focused.isConnected && !focused.closest('[inert]'))) return
  const { ownerDocument: page } = focused
  focused = null
  setTimeout(() => {
    if (page.activeElement === page.body) focusPageTitle()
  }, HANDOVER)
}).observe(document, { childList: true, subtree: true })

/**
 * Moves the focus to the new view, so that screen readers say its name, unless one of its fields has the focus already.
 */
export const focusView: typeof phone.focusView = (view) => {
  const element = view as unknown as HTMLElement
  if (!element.contains(document.activeElement)) goTo(element)
  return () => false
}

/** Browsers take the cursor out of hidden elements by themselves. */
export const leaveView: typeof phone.leaveView = () => {}

/** In browsers, screen readers say a dialog's name by themselves. */
export const announceDialog: typeof phone.announceDialog = () => () => false

export const focusControl: typeof phone.focusControl = (control) => control.focus()

export const focusInvalidField: typeof phone.focusInvalidField = (error) => {
  const line = error as unknown as HTMLElement
  const controls = [...(line.parentElement?.querySelectorAll<HTMLElement>('input, [tabindex="0"]') ?? [])]
  // Of a time, the hour may be chosen already, but not the half of the day.
  const control = controls.find((one) => one.closest('[aria-invalid=true]')) ?? controls[0]
  if (control) control.focus()
  else goTo(line)
}

/** Moves the focus to the title of a new screen, unless another element has it. */
export const titleRef: typeof phone.titleRef = (title) => {
  if (!title) return undefined
  const element = title as unknown as HTMLElement
  titles.add(element)
  if (document.activeElement === document.body) goTo(element)
  return () => void titles.delete(element)
}
