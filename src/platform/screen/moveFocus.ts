import type { KeyDownEvent } from 'react-native'

/** Phones move the focus between choices by themselves when the user presses the arrow keys. */
export const moveFocus = (_event: KeyDownEvent) => {}

/** Whether the Tab key reaches an element, such as one of several choices, or a view that the arrow keys scroll. */
export const tabStop = (_isStop: boolean): { tabIndex?: 0 | -1 } => ({})
