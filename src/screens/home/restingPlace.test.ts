import { expect, it } from 'vitest'
import { restingPlace } from './restingPlace'

const size = (base: number) => base

it.each([
  ['far from the end', 100, 100],
  ['just before the end', 399, 399],
  ['close to the end', 400, 445],
  ['at the very end', 600, 445],
])('a page let go %s rests', (_, offset, place) => {
  expect(restingPlace(offset, { content: 1100, window: 500 }, size)).toBe(place)
})

it('a short page rests at its top', () => {
  expect(restingPlace(30, { content: 500, window: 480 }, size)).toBe(0)
})
