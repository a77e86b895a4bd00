import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { strings, useText } from './strings'

test('the screen is redrawn if the language changes, and only then', () => {
  let drawings = 0
  const tables = {}
  strings.use('en', tables)
  const { result } = renderHook(() => {
    drawings++
    return useText()('lbl.welcomeBack')
  })
  act(() => strings.use('en', tables))
  expect([result.current, drawings]).toEqual(['Welcome Back', 1])
  act(() => strings.use('my', tables))
  expect([result.current, drawings]).toEqual(['ပြန်လည်ကြိုဆိုပါသည်', 2])
})
