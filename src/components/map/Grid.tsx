import { StyleSheet, View } from 'react-native'
import { useTheme } from '../theme'
import { placeOf } from './projection'
import type { Look } from './projection'

/** The smallest distance between two lines, in pixels. */
const CELL = 64

/** The lines from one edge to the other, and beyond, as far as the user can drag the map at once. */
function linesOf(phase: number, step: number, length: number) {
  const first = Math.ceil((-1.5 * length - phase) / step)
  const last = Math.floor((1.5 * length - phase) / step)
  return Array.from({ length: last - first + 1 }, (_, index) => phase + (first + index) * step)
}

/** Lets the user see how the map moves. */
export function Grid({ look, size: { width, height } }: { look: Look; size: { width: number; height: number } }) {
  const { uiColors } = useTheme()
  const step = look.earth / 2 ** Math.floor(Math.log2(look.earth / CELL))
  const start = placeOf({ latitude: 0, longitude: 0 }, look)
  const line = { position: 'absolute', backgroundColor: uiColors.divider } as const
  return (
    <>
      {linesOf(start.x % step, step, width).map((x) => (
        <View
          key={`x${x}`}
          style={[line, { left: x, top: -1.5 * height, height: 3 * height, width: StyleSheet.hairlineWidth }]}
        />
      ))}
      {linesOf(start.y % step, step, height).map((y) => (
        <View
          key={`y${y}`}
          style={[line, { top: y, left: -1.5 * width, width: 3 * width, height: StyleSheet.hairlineWidth }]}
        />
      ))}
    </>
  )
}
