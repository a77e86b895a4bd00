import { act, renderHook } from '@testing-library/react'
import type { GestureResponderEvent } from 'react-native'
import { expect, test } from 'vitest'
import { useStrokes } from './useStrokes'

const [thumb, finger] = [0, 1]
const touch = (identifier: number, locationX: number, locationY: number) =>
  ({ nativeEvent: { identifier, locationX, locationY } }) as unknown as GestureResponderEvent

test("strokes aren't connected with each other, nor with a thumb that rests on the pad", () => {
  const { result } = renderHook(useStrokes)
  const { onResponderStart: put, onResponderMove: move } = result.current.touches
  act(() => {
    put?.(touch(thumb, 1, 9))
    put?.(touch(finger, 2, 2))
    move?.(touch(finger, 3, 3))
    move?.(touch(thumb, 1, 8))
    move?.(touch(finger, 4, 4))
    move?.(touch(finger, 5, 5))
    put?.(touch(finger, 7, 2))
    move?.(touch(finger, 8, 3))
  })
  const dot = 'l0 0.1'
  expect(result.current.path.split('M').slice(1)).toEqual([
    `1.0 9.0${dot}`,
    `2.0 2.0${dot}L3.0 3.0`,
    `1.0 8.0${dot}`,
    `4.0 4.0${dot}L5.0 5.0`,
    `7.0 2.0${dot}L8.0 3.0`,
  ])
})
