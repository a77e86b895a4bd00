import { LinearGradient } from 'expo-linear-gradient'
import { clear } from '@/core/theme/contrast'
import { useTheme } from '../theme'

/** Covers the lower edge of scrolling content, to show that there is more below. */
export function ScrollEdge() {
  const { uiColors, space } = useTheme()
  return (
    <LinearGradient
      colors={[clear(uiColors.background), uiColors.background]}
      style={{
        height: space(3),
        marginTop: -space(3),
        borderBottomWidth: 1,
        borderBottomColor: uiColors.divider,
        pointerEvents: 'none',
      }}
    />
  )
}
