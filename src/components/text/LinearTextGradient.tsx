import { Text } from 'react-native'
import { mix, ensureContrast } from '@/core/theme/contrast'
import { TextView } from './TextView'
import type { TextLook } from './TextView'
import { useTheme } from '../theme'

/** A letter with its marks; in Burmese, also with the letters that are stacked below it. */
const SIGNS = /(?:\P{M}\p{M}*\u1039)*\P{M}\p{M}*/gu

/** A text whose colour changes from its first letter to its last. */
export function LinearTextGradient({ children, ...rest }: TextLook & { children: string }) {
  const { colors, uiColors } = useTheme()
  const signs = children.match(SIGNS) ?? []
  return (
    <TextView {...rest}>
      {signs.map((sign, index) => {
        const colour = mix(colors.linearStart, colors.linearEnd, index / Math.max(1, signs.length - 1))
        return (
          <Text key={index} style={{ color: ensureContrast(colour, uiColors.background) }}>
            {sign}
          </Text>
        )
      })}
    </TextView>
  )
}
