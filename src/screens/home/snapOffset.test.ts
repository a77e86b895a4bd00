import { expect, it } from 'vitest'
import { snapOffset } from './snapOffset'

const size = (base: number) => base

it.each([
  ['far from the end', 100, 100],
  ['just before the end', 399, 399],
  ['close to the end', 400, 445],
  ['at the end', 600, 445],
])('if the user stops scrolling %s, the page moves from %i to %i', (_, offset, expected) => {
  expect(snapOffset(offset, { content: 1100, window: 500 }, size)).toBe(expected)
})

it('a short page moves back to its top', () => {
  expect(snapOffset(30, { content: 500, window: 480 }, size)).toBe(0)
})
