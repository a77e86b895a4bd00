import { StyleSheet, View } from 'react-native'
import type { ColorValue } from 'react-native'
import { useTheme } from '../theme'

const corners = ['Top', 'Bottom'].flatMap((row) => ['Left', 'Right'].map((side) => [row, side] as const))

type Props = { width: number; height: number; color?: ColorValue }

/** Shows the user where to hold a card, a face or a code. */
export function CornerFrame({ width, height, color = 'white' }: Props) {
  const { size } = useTheme()
  const [length, line] = [size(30), size(4)]
  return (
    <View style={[styles.frame, { width: Math.trunc(width), height: Math.trunc(height) }]}>
      {corners.map(([row, side]) => (
        <View
          key={row + side}
          style={{
            position: 'absolute',
            width: length,
            height: length,
            borderColor: color,
            [row.toLowerCase()]: 0,
            [side.toLowerCase()]: 0,
            [`border${row}Width`]: line,
            [`border${side}Width`]: line,
          }}
        />
      ))}
    </View>
  )
}

/** In a low window, the frame shrinks to leave space for the buttons. */
const styles = StyleSheet.create({ frame: { maxWidth: '100%', maxHeight: '100%' } })
