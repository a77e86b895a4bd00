import { shares } from './shares'
import type { ChartItem } from './shares'

export type RingName = Readonly<{
  index: number
  /** From the middle of the ring to where the name begins, or ends on the left side. */
  x: number
  /** From the middle down to the top of the name. */
  top: number
  /** The position of the name relative to its point. */
  placement: 'above' | 'below' | 'beside'
}>

/** Places the names round a ring, the largest slice first. A name that would overlap another one is left out. */
export function ringNames(items: readonly ChartItem[], radius: number, height: number): readonly RingName[] {
  const parts = shares(items)
  const names = parts.map((share, index): RingName => {
    const turn = 2 * Math.PI * (parts.slice(0, index).reduce((sum, part) => sum + part, 0) + share / 2)
    const up = Math.cos(turn)
    return {
      index,
      x: radius * Math.sin(turn),
      top: -radius * up - (height * (1 + up)) / 2,
      placement: up > 0.5 ? 'above' : up < -0.5 ? 'below' : 'beside',
    }
  })
  const kept: RingName[] = []
  for (const name of [...names].sort((one, other) => parts[other.index]! - parts[one.index]!)) {
    const overlaps = kept.some(({ x, top }) => x >= 0 === name.x >= 0 && Math.abs(top - name.top) < height)
    if (parts[name.index]! > 0 && !overlaps) kept.push(name)
  }
  return kept
}
