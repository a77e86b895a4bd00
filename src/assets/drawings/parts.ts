import { disc, erase, group, outline, path, rect, solid, together } from '../drawing'
import type { DrawingLayer, OutlineName } from '../drawing'

/** A sign on a disc, with a gap around it. */
export const badge = (sign: OutlineName, x: number, y: number, radius = 8, color = 'a') =>
  together(
    erase(disc(x, y, radius * 1.2, 'a')),
    disc(x, y, radius, color),
    outline(sign, 'w', [x - radius * 0.9, y - radius * 0.9, radius * 1.8], radius / 4),
  )

/** The phone in drawings of services. One edge has a gap with a dot. */
export function phone(x: number, y: number, width: number, height: number, dot: 'left' | 'right' = 'left', line = 1.5) {
  const edge = dot === 'left' ? x : x + width
  const middle = y + height * 0.62
  return together(
    rect(x, y, width, height, width * 0.2, 'a', '.', line),
    path(`M${x} ${y + height * 0.18}h${width}M${x} ${y + height * 0.85}h${width}`, 'a', '.', line * 0.7),
    path(`M${x + width * 0.38} ${y + height * 0.095}h${width * 0.24}`, 'b', '.', line * 0.8),
    erase(rect(edge - line, middle - line * 2, line * 2, line * 4, 0, '.', 'a')),
    disc(edge, middle, line * 0.75, 'a'),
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

/** The app's emblem, on a square of 50 units. */
export const flameEdge = 'M25 1C32 12 40 19 40 30C40 39 33 45 25 49C17 45 10 39 10 30C10 19 18 12 25 1z'
export const flame = together(
  path(flameEdge, '.', 'a'),
  erase(
    path('M20 22a5 5 0 0 1 10 0', 'a', '.', 3),
    path('M25 28C28 32 31 34 31 37.5A6 6 0 0 1 19 37.5C19 34 22 32 25 28z', '.', 'a'),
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
