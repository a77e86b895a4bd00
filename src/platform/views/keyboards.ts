import type { KeyboardTypeOptions } from 'react-native'

/** Keyboards without letters compose no words, and those of iPhones have no Return key. */
export const isForNumbers = (keyboard: KeyboardTypeOptions | undefined) =>
  ['numeric', 'number-pad', 'decimal-pad', 'phone-pad'].includes(keyboard ?? '')
