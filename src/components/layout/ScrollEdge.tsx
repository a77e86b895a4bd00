import { LinearGradient } from 'expo-linear-gradient'
import { clear } from '@/core/theme/contrast'
import { useTheme } from '../theme'

/** Lies over the lower edge of what scrolls, and says that it goes on there. */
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
