import type { GestureResponderEvent } from 'react-native'

/** In points: a finger that presses trembles. One that goes farther scrolls. */
const TREMBLE = 10

const listeners = new Set<() => void>()
let begun = { pageX: 0, pageY: 0 }

/** Tells of every tap as it ends, wherever it lands. */
export function onTap(listener: () => void): void {
  listeners.add(listener)
}

/** For the view round the whole app. */
export const noteTouch = ({ nativeEvent }: GestureResponderEvent) => {
  begun = nativeEvent
}

export function endTouch({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  if (Math.hypot(pageX - begun.pageX, pageY - begun.pageY) <= TREMBLE) listeners.forEach((listener) => listener())
}
