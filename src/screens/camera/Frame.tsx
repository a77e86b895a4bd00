import { StyleSheet, View } from 'react-native'
import { useTheme } from '@/components'
import { useAppWindow } from '@/platform/screen/appWindow'

const corners = ['Top', 'Bottom'].flatMap((row) => ['Left', 'Right'].map((side) => [row, side] as const))

/** Shows where the face or the card belongs. */
export function Frame({ isFace }: { isFace: boolean }) {
  const { size } = useTheme()
  const { width: screen, height: screenHeight } = useAppWindow()
  const isLow = screen > 300 && screenHeight < 600
  const width = (isLow ? size(isFace ? 250 : 300) : screen) - 2 * size(25)
  const height = isFace ? width : width - size(50)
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
            borderColor: 'white',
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

/** On a low window the frame gives way to the buttons. */
const styles = StyleSheet.create({ frame: { maxWidth: '100%', maxHeight: '100%' } })
