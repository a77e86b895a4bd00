import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useTheme } from '../theme'

/** The buttons below scrolling content. It keeps the main button at the same height on every page. */
export function PageFoot({ children }: { children: ReactNode }) {
  const { space } = useTheme()
  return (
    <View style={{ paddingHorizontal: space(4), paddingTop: space(2), paddingBottom: space(4), gap: space(2) }}>
      {children}
    </View>
  )
}
