import type { KeyDownEvent } from 'react-native'

/** Phones lead the keys of a keyboard through the choices by themselves. */
export const moveFocus = (_event: KeyDownEvent) => {}

/** Whether the Tab key comes to an element: one of several choices, or what the arrows scroll. */
export const tabStop = (_isStop: boolean): { tabIndex?: 0 | -1 } => ({})
