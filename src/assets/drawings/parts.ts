import { disc, erase, group, outline, path, rect, solid, together } from '../drawing'
import type { OutlineName } from '../drawing'

/** A sign on a disc that stands free of what it covers. */
export const badge = (sign: OutlineName, x: number, y: number, radius = 8, ink = 'a') =>
  together(
    erase(disc(x, y, radius * 1.2, 'a')),
    disc(x, y, radius, ink),
    outline(sign, 'w', [x - radius * 0.9, y - radius * 0.9, radius * 1.8], radius / 4),
  )

/** The phone of the bank's services. One edge is broken by a dot. */
export function phone(x: number, y: number, width: number, height: number, dot: 'left' | 'right' = 'left', line = 1.5) {
  const edge = dot === 'left' ? x : x + width
  const middle = y + height * 0.62
  return together(
    rect(x, y, width, height, width * 0.2, 'a', '.', line),
    path(`M${x + width * 0.38} ${y + height * 0.13}h${width * 0.24}`, 'b', '.', line),
    erase(rect(edge - line, middle - line * 2, line * 2, line * 4, 0, '.', 'a')),
    disc(edge, middle, line * 0.75, 'a'),
  )
}

const turns = { right: 0, down: 90, left: 180, up: 270 }

/** A thick arrow round a point, free of what it crosses. */
export function arrow(towards: keyof typeof turns, x: number, y: number, size: number, ink = 'b') {
  const turn = `rotate(${turns[towards]} ${x} ${y})`
  const place = [x - size / 2, y - size / 2, size] as const
  return together(
    erase(group(turn, outline('arrow-big-right', 'a', place, size / 4, 'a'))),
    group(turn, solid('arrow-big-right', ink, place)),
  )
}
