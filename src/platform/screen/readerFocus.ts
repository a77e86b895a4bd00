import type { ComponentRef } from 'react'
import type { HostInstance, Text, View } from 'react-native'
import { leaveLayer, moveReader, speak } from './reader'

type Title = ComponentRef<typeof Text>

/** The titles of the open screens. The last one is in front. */
const titles = new Set<Title>()

/** Returns a screen reader to the control that has opened a closed view or, if that has gone, to the page's title. */
export function returnReader(pressed: HostInstance) {
  // Which page is in front is known once all others are covered.
  for (const title of titles) moveReader(title, 'below')
  moveReader(pressed, 'pressed')
}

/**
 * Moves a screen reader to a new part of the screen, and has it say that part's name. The returned function cancels the
 * name, for a part that is covered meanwhile, and gives `false` if it is too late.
 */
export function focusView(view: ComponentRef<typeof View>, name: string) {
  // The pages before and after this one are hidden, but have titles, too. So this one's becomes the last.
  for (const title of [...titles].filter((one) => view.contains(one))) {
    titles.delete(title)
    titles.add(title)
  }
  const title = [...titles].at(-1)
  if (title) moveReader(title, 'page')
  return speak(name, true)
}

/** Called when a view is hidden. With the cursor in it, the keyboard would cover the next view. */
export const leaveView = (view: ComponentRef<typeof View>) => leaveLayer(view)

/** Has a screen reader say a dialog's name, since it starts at the first element in the dialog. */
export const announceDialog = (name: string) => speak(name, true)

/** Moves a screen reader to a button that has replaced the pressed one. */
export const focusControl = (control: ComponentRef<typeof View>) => moveReader(control)

/** Moves a screen reader to a field without a text box, or to the error below it. */
export const focusInvalidField = (error: ComponentRef<typeof Text>) => moveReader(error)

/** The `ref` of a screen's title. */
export function titleRef(title: Title | null) {
  if (!title) return undefined
  titles.add(title)
  moveReader(title, 'page')
  return () => void titles.delete(title)
}
