import type * as phone from './moveFocus'
import { isRightToLeft } from './direction'

const STOPS = 'input, [role=radio], [role=checkbox]'

function stepOf(key: string) {
  const ahead = isRightToLeft() ? 'ArrowLeft' : 'ArrowRight'
  if (key === 'ArrowDown' || key === ahead) return 1
  return key.startsWith('Arrow') ? -1 : 0
}

/** In milliseconds. After a longer pause, the next letter begins a new word. */
const PAUSE = 1000

/** What the user has typed into a group without a text box. */
let word = { group: undefined as HTMLElement | undefined, letters: '', at: 0 }

/** Adds a letter to the word. The returned function checks whether a choice begins with it. */
function addLetter(group: HTMLElement, { key, timeStamp }: KeyboardEvent) {
  const isSameWord = group === word.group && timeStamp - word.at < PAUSE
  const letters = (isSameWord ? word.letters : '') + key.toLowerCase()
  word = { group, letters, at: timeStamp }
  return ({ ariaLabel }: HTMLElement) => ariaLabel?.toLowerCase().startsWith(letters)
}

/**
 * Handles keys in a group of choices: arrows move the focus to the next one, and letters move it to the group's search
 * box, or else to the choice that begins with them.
 */
export const moveFocus: typeof phone.moveFocus = (event) => {
  const pressed = event.nativeEvent as unknown as KeyboardEvent
  const { key, altKey, ctrlKey, metaKey, target } = pressed
  const group = event.currentTarget as unknown as HTMLElement
  const isInBox = target instanceof HTMLInputElement
  if (altKey || ctrlKey || metaKey || (isInBox && !['ArrowDown', 'ArrowUp'].includes(key))) return
  const stops = [...group.querySelectorAll<HTMLElement>(STOPS)].filter((stop) => stop.ariaDisabled !== 'true')
  if (key.length === 1 && key !== ' ') {
    return (group.querySelector('input') ?? stops.find(addLetter(group, pressed)))?.focus()
  }
  const step = stepOf(key)
  if (step === 0) return
  event.preventDefault()
  stops[stops.indexOf(target as HTMLElement) + step]?.focus()
}

export const tabStop: typeof phone.tabStop = (isStop) => ({ tabIndex: isStop ? 0 : -1 })
