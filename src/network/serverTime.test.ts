import { expect, test } from 'vitest'
import { medianOf } from './serverTime'

test.each([
  [[3, 0, 4, 1], 2],
  [[9, 1, 5], 5],
  [[2, 1], 1.5],
  [[7], undefined],
  [[], undefined],
])('clocks at %j agree on %s', (times, expected) => {
  expect(medianOf(times)).toBe(expected)
})
