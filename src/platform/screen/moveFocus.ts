import type { KeyDownEvent } from 'react-native'

/** Phones lead the keys of a keyboard through the choices by themselves. */
export const moveFocus = (_event: KeyDownEvent) => {}
