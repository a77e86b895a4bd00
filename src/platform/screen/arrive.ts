import type { ComponentRef } from 'react'
import type { Text, View } from 'react-native'
import { leadReader, say } from './reader'

type Title = ComponentRef<typeof Text>

/** Of the screens that are open. The last one is in front. */
const titles = new Set<Title>()

/** Leads a screen reader to a new part of the screen, and has it say what that is. */
export function arrive(_view: ComponentRef<typeof View>, name: string) {
  const title = [...titles].at(-1)
  if (title) leadReader(title, 'page')
  if (name) say(name)
}

/** To a field that can't be typed into, by the line below it that says what is wrong. */
export const arriveAbove = (mistake: ComponentRef<typeof Text>) => leadReader(mistake)

/** The `ref` of a screen's title. */
export function arriveAt(title: Title | null) {
  if (!title) return undefined
  titles.add(title)
  leadReader(title, 'page')
  return () => void titles.delete(title)
}
