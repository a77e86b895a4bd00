import { images } from '@/assets/images'
import type { UiColor } from '@/core/theme/uiColors'
import { useTheme } from '../theme'
import { Picture } from './Picture'

type Props = { isFolded?: boolean; color?: UiColor; testLabel?: string }

/** Shows whether a press expands the content below, or collapses it. */
export function FoldArrow({ isFolded = false, color = 'text', testLabel }: Props) {
  const { icon, uiColors } = useTheme()
  const source = images[isFolded ? 'IC_EXPAND_ARROW' : 'IC_COLLAPSE_ARROW']
  return <Picture source={source} width={icon.row} height={icon.row} tint={uiColors[color]} testLabel={testLabel} />
}
