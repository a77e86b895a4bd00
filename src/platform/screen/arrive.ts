import type { ComponentRef } from 'react'
import type { Text, View } from 'react-native'
import { leadReader, speak } from './reader'

type Title = ComponentRef<typeof Text>

/** Of the screens that are open. The last one is in front. */
const titles = new Set<Title>()

/** What it stood on has gone: it goes on at the title of the page in front. */
export function arriveAgain() {
  const title = [...titles].at(-1)
  if (title) leadReader(title, 'page')
}

/**
 * Leads a screen reader to a new part of the screen, and has it say what that is. Gives the
 * function that takes it back once something lies over that part, and tells whether it could.
 */
export function arrive(view: ComponentRef<typeof View>, name: string) {
  // Out of sight, the pages before and after it keep their titles.
  for (const title of [...titles].filter((one) => view.contains(one))) {
    titles.delete(title)
    titles.add(title)
  }
  arriveAgain()
  return speak(name, true)
}

/** Has it say what a dialog is called: it begins with the first thing in there. */
export const arriveIn = (name: string) => speak(name, true)

/** To a button that stands where another one was pressed. */
export const arriveOn = (control: ComponentRef<typeof View>) => leadReader(control)

/** To a field that can't be typed into, by the line below it that says what is wrong. */
export const arriveAbove = (mistake: ComponentRef<typeof Text>) => leadReader(mistake)

/** The `ref` of a screen's title. */
export function arriveAt(title: Title | null) {
  if (!title) return undefined
  titles.add(title)
  leadReader(title, 'page')
  return () => void titles.delete(title)
}
