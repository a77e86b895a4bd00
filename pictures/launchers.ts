import { erase, group, path, rect, together } from '../src/assets/drawing.ts'
import type { Drawing, DrawingLayer } from '../src/assets/drawing.ts'
import type { Palette } from '../src/assets/palettes.ts'
import { customer, partner, sign } from './kit.ts'

// A canvas of 108 units, as on Android. Phones cut it to their own shape, which always contains the middle 66.

const shop = together(
  path('M36 32h36l6 13a6 6 0 0 1-12 0a6 6 0 0 1-12 0a6 6 0 0 1-12 0a6 6 0 0 1-12 0z', '.', 'w'),
  path('M34 54.5h40V72a5 5 0 0 1-5 5H39a5 5 0 0 1-5-5z', '.', 'w'),
  erase(sign(43, 54.7, 22, 'w')),
)
const card = together(
  rect(35, 29, 38, 50, 8, '.', 'w'),
  erase(rect(47.5, 34, 13, 4, 2, '.', 'w'), sign(38, 42, 32, 'w')),
)

const launchers: Readonly<Record<string, readonly [Palette, DrawingLayer]>> = {
  customer: [customer, sign(26, 26, 56, 'w')],
  agent: [partner, shop],
  staff: [partner, card],
}

/** By file: with a background, from which iPhones cut a square, and without one. */
export const launcherPictures = Object.entries(launchers).flatMap(([name, [palette, motif]]) => {
  const onGround: Drawing = [80, 80, rect(0, 0, 80, 80, 0, '.', 'g'), group('translate(-14 -14)', motif)]
  const alone: Drawing = [108, 108, group('', motif)]
  return [
    { file: `${name}.png`, drawing: onGround, palette },
    { file: `${name}-sign.png`, drawing: alone, palette },
  ]
})
