import type * as phone from './arrive'

function goTo(element: HTMLElement) {
  element.tabIndex = -1
  // Nothing happens when it is pressed, so it has no ring.
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
}

/**
 * Keys and screen readers go on in the new view, which says its title, unless the cursor is in one of its fields
 * already.
 */
export const arrive: typeof phone.arrive = (view) => {
  const element = view as unknown as HTMLElement
  if (!element.contains(document.activeElement)) goTo(element)
  return () => false
}

/** Browsers say the name of a dialog by themselves. */
export const arriveIn: typeof phone.arriveIn = () => () => false

export const arriveOn: typeof phone.arriveOn = (control) => control.focus()

export const arriveAbove: typeof phone.arriveAbove = (mistake) => {
  const line = mistake as unknown as HTMLElement
  const control = line.parentElement?.querySelector<HTMLElement>('input, [tabindex="0"]')
  if (control) control.focus({ preventScroll: true })
  else goTo(line)
}

/** They begin at the title of a new screen, unless something in it has the focus. */
export const arriveAt: typeof phone.arriveAt = (title) => {
  if (title && document.activeElement === document.body) goTo(title as unknown as HTMLElement)
  return undefined
}
