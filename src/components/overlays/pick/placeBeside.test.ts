import { expect, test } from 'vitest'
import { placeBeside } from './placeBeside'

const field = { x: 20, y: 100, width: 200, height: 50 }
const wanted = { width: 100, height: 300 }
const window = { width: 400, height: 800, isRightToLeft: false }

test.each([
  ['below', field, wanted, window, { start: 20, top: 156, width: 200, height: 300 }],
  [
    'above, if there is more space',
    { ...field, y: 600 },
    wanted,
    window,
    { start: 20, top: 294, width: 200, height: 300 },
  ],
  ['above, as high as it fits', { ...field, y: 250 }, wanted, { ...window, height: 400 }, { top: 6, height: 238 }],
  ['above the keyboard that covers its field', { ...field, y: 600 }, wanted, { ...window, height: 500 }, { top: 194 }],
  ['at the left edge', { ...field, x: 0 }, wanted, window, { start: 6 }],
  [
    'inside the window, if it is wider than its field',
    { ...field, x: 300, width: 90 },
    { ...wanted, width: 240 },
    window,
    { start: 154, width: 240 },
  ],
  ['from the right', { ...field, x: 180 }, wanted, { ...window, isRightToLeft: true }, { start: 20 }],
])('a list opens %s', (_, from, size, room, place) => {
  expect(placeBeside(from, size, room)).toMatchObject(place)
})
