import { images } from '@/assets/images'
import type { UiColor } from '@/core/theme/uiColors'
import { useTheme } from '../theme'
import { Picture } from './Picture'

/** Shows whether a press expands the content below, or collapses it. */
export function FoldArrow({ isFolded = false, color = 'text' }: { isFolded?: boolean; color?: UiColor }) {
  const { icon, uiColors } = useTheme()
  const source = images[isFolded ? 'IC_EXPAND_ARROW' : 'IC_COLLAPSE_ARROW']
  return <Picture source={source} width={icon.row} height={icon.row} tint={uiColors[color]} />
}
