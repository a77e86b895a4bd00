import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTheme } from '@/components/theme'
import { Layer } from '@/platform/screen/layer'

type Props = {
  /** The filter, while it is open. */
  panel: ReactNode
  children: ReactNode
}

/** A page whose filter opens on top of it, so that the page keeps its state. */
export function Filtered({ panel, children }: Props) {
  const { uiColors } = useTheme()
  return (
    <View style={styles.fill}>
      <Layer isCovered={Boolean(panel)} style={styles.fill}>
        {children}
      </Layer>
      {panel && <View style={[StyleSheet.absoluteFill, { backgroundColor: uiColors.background }]}>{panel}</View>}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
