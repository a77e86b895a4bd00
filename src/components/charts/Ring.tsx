import Svg, { Circle } from 'react-native-svg'
import type { DrawnProps } from './shares'
import { shares } from './shares'

const SIDE = 100
/** Between two slices, so that users can distinguish them without colours. */
const GAP = 0.8

/** Draws each slice as a dash in the thick line of a circle. */
export function Ring({ items, colourOf, hole }: DrawnProps & { hole: number }) {
  const radius = (SIDE * (1 + hole)) / 4
  const round = 2 * Math.PI * radius
  const parts = shares(items)
  const gap = parts.includes(1) ? 0 : GAP
  return (
    <Svg viewBox={`0 0 ${SIDE} ${SIDE}`} width="100%" style={{ aspectRatio: 1 }}>
      {parts.map((share, index) => {
        const start = parts.slice(0, index).reduce((sum, part) => sum + part, 0)
        const length = Math.max(share * round - gap, 0.2)
        return (
          share > 0 && (
            <Circle
              key={index}
              cx={SIDE / 2}
              cy={SIDE / 2}
              r={radius}
              fill="none"
              stroke={colourOf(index)}
              strokeWidth={(SIDE * (1 - hole)) / 2}
              strokeDasharray={[length, round - length]}
              // A negative strokeDashoffset does the same, but not on iPhones.
              transform={`rotate(${360 * start - 90} ${SIDE / 2} ${SIDE / 2})`}
            />
          )
        )
      })}
    </Svg>
  )
}
