import { View } from 'react-native'
import { useTheme } from '../theme'
import type { DrawnProps } from './shares'
import { shares } from './shares'

export function StackedBar({ items, colourOf }: DrawnProps) {
  const { size } = useTheme()
  return (
    <View style={{ flexDirection: 'row', gap: 2, height: size(20), borderRadius: size(5), overflow: 'hidden' }}>
      {shares(items).map(
        (share, index) =>
          share > 0 && (
            <View
              key={index}
              style={{ flexGrow: share, flexBasis: 0, minWidth: 2, backgroundColor: colourOf(index) }}
            />
          ),
      )}
    </View>
  )
}
