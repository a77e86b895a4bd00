import { images } from '@/assets/images'
import type { Ink } from '@/core/theme/inks'
import { useTheme } from '../theme'
import { Picture } from './Picture'

/** Shows whether a press unfolds what stands below, or folds it. */
export function FoldArrow({ isFolded = false, ink = 'ink' }: { isFolded?: boolean; ink?: Ink }) {
  const { icon, inks } = useTheme()
  const source = images[isFolded ? 'IC_EXPAND_ARROW' : 'IC_COLLAPSE_ARROW']
  return <Picture source={source} width={icon.row} height={icon.row} tint={inks[ink]} />
}
