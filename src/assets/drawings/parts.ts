import { disc, erase, group, outline, path, rect, ring, solid, together } from '../drawing'
import type { DrawingLayer, OutlineName } from '../drawing'

/** A sign on a disc, with a gap around it. */
export const badge = (sign: OutlineName, x: number, y: number, radius = 8, color = 'a') =>
  together(
    erase(disc(x, y, radius * 1.2, 'a')),
    disc(x, y, radius, color),
    outline(sign, 'w', [x - radius * 0.9, y - radius * 0.9, radius * 1.8], radius / 4),
  )

/** A dot in a gap of a line. Most drawings in the theme's colours have one. */
export const dot = (x: number, y: number, line = 1.5, color = 'a') =>
  together(erase(disc(x, y, line * 1.9, 'a')), disc(x, y, line * 0.8, color))

/** The phone in drawings of services. `side` is the edge with a dot. */
export const phone = (
  x: number,
  y: number,
  width: number,
  height: number,
  side: 'left' | 'right' = 'left',
  line = 1.5,
) =>
  together(
    path(`M${x} ${y + height * 0.18}h${width}M${x} ${y + height * 0.85}h${width}`, 'a', '.', line * 0.7),
    rect(x, y, width, height, width * 0.2, 'a', '.', line),
    path(`M${x + width * 0.38} ${y + height * 0.095}h${width * 0.24}`, 'b', '.', line * 0.8),
    dot(side === 'left' ? x : x + width, y + height * 0.62, line),
  )

/** The clasp of a wallet, from its right edge, with a button. */
export function clasp(right: number, y: number, line: number, colors = 'ab') {
  const [edge = '', button = ''] = colors
  const radius = line * 1.9
  const length = radius * 1.3
  return together(
    path(`M${right} ${y - radius}h${-length}a${radius} ${radius} 0 0 0 0 ${2 * radius}h${length}`, edge, '.', line),
    disc(right - length, y, line * 0.75, button),
  )
}

/** A wallet. Its upper left corner is open, up to a dot in the top edge. */
export function wallet(x: number, y: number, width: number, height: number, open: number, line = 1.6, colors = 'ab') {
  const [edge = ''] = colors
  const round = line * 1.6
  const corner = (toX: number, toY: number) => `a${round} ${round} 0 0 0 ${toX} ${toY}`
  return together(
    path(
      `M${x} ${y + line * 3.5}V${y + height - round}${corner(round, round)}H${x + width - round}${corner(round, -round)}V${y + round}${corner(-round, -round)}H${x + open + line * 2.2}`,
      edge,
      '.',
      line,
    ),
    disc(x + open, y, line * 0.8, edge),
    clasp(x + width, y + height / 2, line, colors),
  )
}

const turns = { right: 0, down: 90, left: 180, up: 270 }

/** A thick arrow, centred on a point, with a gap around it. */
export function arrow(towards: keyof typeof turns, x: number, y: number, size: number, color = 'b') {
  const turn = `rotate(${turns[towards]} ${x} ${y})`
  const place = [x - size / 2, y - size / 2, size] as const
  return together(
    erase(group(turn, outline('arrow-big-right', 'a', place, size / 4, 'a'))),
    group(turn, solid('arrow-big-right', color, place)),
  )
}

/** A payment by phone to a person. */
export const phoneToPerson = together(
  phone(1.2, 1, 12.3, 23),
  ring(26.2, 7, 4.4, 'a', '.', 1.5),
  path('M21.8 7a4.4 4.4 0 0 1 8.8 0c-2.7 0-4.5-.8-5.6-2.4c-.6 1.4-1.7 2.2-3.2 2.4z', '.', 'a'),
  path('M20.4 22v-1.8a5 5 0 0 1 5-5h1.6a5 5 0 0 1 5 5v1.8M23.8 15.4l2.4 3l2.4-3', 'a', '.', 1.5),
  arrow('right', 15, 12.5, 11),
)

/** The app's emblem, on a square of 50 units. */
export const flameEdge = 'M25 1C32 12 40 19 40 30C40 39 33 45 25 49C17 45 10 39 10 30C10 19 18 12 25 1z'
export const flame = together(
  path(flameEdge, '.', 'a'),
  erase(
    path('M16 22C17.5 16 21 12.5 25 9C29 12.5 32.5 16 34 22C31.5 17.5 28.5 15.5 25 15.5S18.5 17.5 16 22z', '.', 'a'),
    path('M25 20.5C29 26 32 29 32 34.5A7 7 0 0 1 18 34.5C18 29 21 26 25 20.5z', '.', 'a'),
  ),
)

/** A coin with a gap around it. */
export const coin = (x: number, y: number, radius: number, color = 'b') =>
  together(
    erase(disc(x, y, radius * 1.2, 'a')),
    disc(x, y, radius, color),
    erase(outline('currency-dollar', 'a', [x - radius * 0.9, y - radius * 0.9, radius * 1.8], radius / 4.5)),
  )

/** An open hand, below the upper half of a square of 36 units. */
export const hand = outline('lucide/hand-platter', '.bb..b', [1, 1, 34])

/** A transfer: a bent arrow towards three bars, in the lower half of a square of 36 units. */
export const rising = together(
  path('M2.2 18.2h31.6M5.2 21.2h25.6M8.8 24.2h18.4', 'b', '.', 1.5),
  path('M10 35h5.5a2.5 2.5 0 0 0 2.5-2.5v-5', 'b', '.', 1.5),
  path('M14.5 30.7l3.5-3.5l3.5 3.5', 'a', '.', 1.5),
)

/** The upper half of a banknote with ornamented corners. It stands on its open edge, with half a coin. */
export function halfNote(x: number, y: number, width: number, height: number, color = 'd', line = 2) {
  const [right, foot, middle, radius] = [x + width, y + height, x + width / 2, height * 0.42]
  const corner = height * 0.38
  return together(
    path(`M${x} ${foot}V${y + 2}a2 2 0 0 1 2-2H${right - 2}a2 2 0 0 1 2 2V${foot}`, color, '.', line),
    path(
      `M${x} ${y + corner}a${corner} ${corner} 0 0 0 ${corner}-${corner}M${right} ${y + corner}a${corner} ${corner} 0 0 1-${corner}-${corner}`,
      color,
      '.',
      line * 0.75,
    ),
    path(`M${middle - radius} ${foot}a${radius} ${radius} 0 0 1 ${2 * radius} 0z`, '.', color),
  )
}

/** A bank, on a square of 36 units. */
export const bank = (columns: string, width: number) =>
  together(
    path('M18 3L33 13H3z', 'a', 'w'),
    path('M7.5 17.8v6.4M14.5 17.8v6.4M21.5 17.8v6.4M28.5 17.8v6.4', columns, '.', width),
    rect(2.5, 28.2, 31, 5.6, 2.8, 'a', 'w', 2),
  )

/** The handle by which a suitcase is pulled. */
export const pullHandle = path('M13.5 11V3.5M22.5 11V3.5M11 3h14', 'a')

/** A soft shadow around a point. */
export const shadow =
  (x: number, y: number, radius: number, opacity: number): DrawingLayer =>
  (beneath) =>
    [
      `${beneath}<defs><radialGradient id="around"><stop offset="0.4" stop-opacity="${opacity}"/>`,
      `<stop offset="1" stop-opacity="0"/></radialGradient></defs><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#around)"/>`,
    ].join('')

/** Two arrows that follow each other clockwise. */
export const turning = (size: number, color: string) =>
  group(`rotate(-90 ${size / 2} ${size / 2})`, outline('lucide/refresh-cw', color, [0, 0, size], size / 13))
