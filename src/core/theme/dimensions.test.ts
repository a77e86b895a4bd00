import { expect, test } from 'vitest'
import { normalizePixels } from './dimensions'

test.each([
  [45, 390, 54],
  [16, 320, 17],
  [30, 600, 50],
  [30, 1920, 50],
  [0.5, 390, 1],
  [0, 390, 0],
  [5, 345, 6],
  [-5, 345, -6],
])('a size of %d in a window with a width of %d is %d pixels', (size, width, pixels) => {
  expect(normalizePixels(size, width)).toBe(pixels)
})
