import type * as phone from './arrive'

/**
 * Keys and screen readers go on in the new view, which says its title, unless the cursor is in one of its fields
 * already.
 */
export const arrive: typeof phone.arrive = (view) => {
  const element = view as unknown as HTMLElement
  if (element.contains(document.activeElement)) return
  element.tabIndex = -1
  // Nothing happens when it is pressed, so it has no ring.
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
}
