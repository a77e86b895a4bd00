import type { KeyboardTypeOptions } from 'react-native'

/** Keyboards without letters don't compose words, and have no Return key on iPhones. */
export const isForNumbers = (keyboard: KeyboardTypeOptions | undefined) =>
  ['numeric', 'number-pad', 'decimal-pad', 'phone-pad'].includes(keyboard ?? '')
