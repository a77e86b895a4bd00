import type { GestureResponderEvent } from 'react-native'

/** In points. A finger that moves farther is scrolling. */
const MAX_MOVE = 10

const listeners = new Set<() => void>()
let touchStart = { pageX: 0, pageY: 0 }

/** Calls the listener at the end of each tap, anywhere on the screen. */
export function onTap(listener: () => void): void {
  listeners.add(listener)
}

/** For the view round the whole app. */
export const noteTouch = ({ nativeEvent }: GestureResponderEvent) => {
  touchStart = nativeEvent
}

export function endTouch({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  if (Math.hypot(pageX - touchStart.pageX, pageY - touchStart.pageY) <= MAX_MOVE)
    listeners.forEach((listener) => listener())
}
