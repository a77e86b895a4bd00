import type * as phone from './moveFocus'
import { isRightToLeft } from './direction'

const STOPS = 'input, [role=radio], [role=checkbox]'

function stepOf(key: string) {
  const ahead = isRightToLeft() ? 'ArrowLeft' : 'ArrowRight'
  if (key === 'ArrowDown' || key === ahead) return 1
  return key.startsWith('Arrow') ? -1 : 0
}

/**
 * For the keys that reach a group of choices: arrows lead from one to the next, and whoever begins to type comes into
 * the group's search box.
 */
export const moveFocus: typeof phone.moveFocus = (event) => {
  const { key, altKey, ctrlKey, metaKey, target } = event.nativeEvent as unknown as KeyboardEvent
  const group = event.currentTarget as unknown as HTMLElement
  const isInBox = target instanceof HTMLInputElement
  if (altKey || ctrlKey || metaKey || (isInBox && !['ArrowDown', 'ArrowUp'].includes(key))) return
  if (key.length === 1 && key !== ' ') return group.querySelector('input')?.focus()
  const step = stepOf(key)
  if (step === 0) return
  event.preventDefault()
  const stops = [...group.querySelectorAll<HTMLElement>(STOPS)].filter((stop) => stop.ariaDisabled !== 'true')
  stops[stops.indexOf(target as HTMLElement) + step]?.focus()
}

export const tabStop: typeof phone.tabStop = (isStop) => ({ tabIndex: isStop ? 0 : -1 })
