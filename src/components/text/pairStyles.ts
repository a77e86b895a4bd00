import { StyleSheet } from 'react-native'

/** Whether the value may not wrap. Amounts, dates and ids have at most this many letters. */
export const isWhole = (value: string) => value.length <= 20

const whole = StyleSheet.create({
  label: { flexShrink: 1, minWidth: 0 },
  value: { flexShrink: 0, maxWidth: '66%', marginStart: 'auto' },
})
const wrapped = StyleSheet.create({
  label: { flexShrink: 0, maxWidth: '50%' },
  value: { flex: 1, minWidth: 0 },
})

/**
 * The styles of a label and of the values beside it, which matter if one line is too short for both. Then the label
 * wraps beside a short value, since half an amount looks like another amount. A long value wraps before its label does.
 */
export const pairStyles = (...values: readonly string[]) => (values.every(isWhole) ? whole : wrapped)
