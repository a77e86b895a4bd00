/*
 * Draws the pictures for choosing a theme: for each accent colour a marked and a plain disc, and a
 * small home screen in light and in night colours. The drawings hold their colours themselves, so
 * they come without a palette.
 */
import { disc, path, rect, ring, together } from '../src/assets/drawing.ts'
import type { Drawing } from '../src/assets/drawing.ts'
import { accents } from '../src/core/theme/colours.ts'
import { ensureContrast } from '../src/core/theme/contrast.ts'
import type { Pictures } from './kit.ts'

const light = { background: '#ffffff', card: '#f3f3f5', line: '#c6c8cf' }
const night = { background: '#373737', card: '#474747', line: '#9aa3af' }

/** A small picture of the home screen. */
function home(accent: string, { background, card, line }: typeof light): Drawing {
  // The accent also appears as small shapes on the cards, where it is passed through
  // ensureContrast with the card's colour and a ratio of 3. The large header uses the accent
  // unchanged.
  const color = ensureContrast(accent, card, 3)
  const tile = (x: number, y: number) => together(rect(x, y, 23, 23, 7, '.', card), disc(x + 11.5, y + 11.5, 5, color))
  const row = (y: number) =>
    together(
      rect(12, y, 101, 20, 6, '.', card),
      rect(20, y + 7, 44, 6, 3, '.', line),
      rect(90, y + 7, 16, 6, 3, '.', color),
    )
  // Later layers cover earlier ones: the panel that starts at y = 78 lies over the lower end of
  // the header, which reaches 88, and its rounded corners let the accent show.
  return [
    125,
    275,
    rect(1, 1, 123, 273, 16, '#b4b4b4', background, 1.5),
    path('M2 88V17A15 15 0 0 1 17 2h91a15 15 0 0 1 15 15v71z', '.', accent),
    rect(12, 16, 40, 6, 3, '.', '#ffffff'),
    rect(12, 38, 101, 32, 8, '.', 'rgba(0,0,0,0.15)'),
    rect(22, 50, 52, 8, 4, '.', '#ffffff'),
    rect(2, 78, 121, 20, 14, '.', background),
    ...[12, 38, 64, 90].flatMap((x) => [tile(x, 104), tile(x, 133)]),
    ...[174, 200, 226].map(row),
  ]
}

/**
 * File numbers follow the order of the accents, so inserting one renames all that come after it.
 * The first gives chk_01, chk_02, light_mode_01 and night_mode_01, the second chk_03, chk_04,
 * light_mode_02 and night_mode_02.
 */
export const themes: Pictures = Object.fromEntries(
  ['#ec008c', ...Object.values(accents)].flatMap((accent, index) => [
    [
      `chk_0${index * 2 + 1}`,
      {
        drawing: [
          50,
          50,
          ring(25, 25, 23, accent, '.', 3),
          disc(25, 25, 18, accent),
          path('M17 25.5l6 6l11-12', '#ffffff', '.', 3.5),
        ],
      },
    ],
    [`chk_0${index * 2 + 2}`, { drawing: [50, 50, disc(25, 25, 18, accent)] }],
    [`light_mode_0${index + 1}`, { drawing: home(accent, light) }],
    [`night_mode_0${index + 1}`, { drawing: home(accent, night) }],
  ]),
)
