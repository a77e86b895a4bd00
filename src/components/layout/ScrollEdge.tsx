import { LinearGradient } from 'expo-linear-gradient'
import { clear } from '@/core/theme/contrast'
import { useTheme } from '../theme'

/** Covers the lower edge of scrolling content, to show that there is more below. On a coloured page, it has that colour. */
export function ScrollEdge({ ground }: { ground?: string }) {
  const { uiColors, space } = useTheme()
  const color = ground ?? uiColors.background
  return (
    <LinearGradient
      colors={[clear(color), color]}
      style={{
        height: space(3),
        marginTop: -space(3),
        borderBottomWidth: 1,
        borderBottomColor: ground ?? uiColors.divider,
        pointerEvents: 'none',
      }}
    />
  )
}
