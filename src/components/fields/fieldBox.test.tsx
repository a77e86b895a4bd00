import { renderHook } from '@testing-library/react'
import { StyleSheet } from 'react-native'
import { expect, test } from 'vitest'
import { useFieldBox } from './fieldBox'

const colorOf = (state: Parameters<typeof useFieldBox>[0]) =>
  StyleSheet.flatten(renderHook(() => useFieldBox(state)).result.current)?.borderColor

test('a wrong field looks wrong also while the user types in it', () => {
  const error = 'This field is required'
  expect(colorOf({ isFocused: true, error })).toBe(colorOf({ error }))
  expect(colorOf({ isFocused: true, error })).not.toBe(colorOf({ isFocused: true }))
})
