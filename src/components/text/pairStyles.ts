import { StyleSheet } from 'react-native'

/** In letters. Amounts, dates and ids are shorter. */
const LONGEST_WHOLE = 20

const whole = StyleSheet.create({
  label: { flexShrink: 1, minWidth: 0 },
  value: { flexShrink: 0, maxWidth: '66%', marginStart: 'auto' },
})
const broken = StyleSheet.create({
  label: { flexShrink: 0, maxWidth: '50%' },
  value: { flex: 1, minWidth: 0 },
})

/**
 * For a label and the values beside it, if there isn't enough space for both in one line. Short values stay whole, and
 * the label breaks, since half an amount looks like another amount. Long values break before their label does.
 */
export const pairStyles = (...values: readonly string[]) =>
  values.every(({ length }) => length <= LONGEST_WHOLE) ? whole : broken
