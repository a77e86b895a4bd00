import { images } from '@/assets/images'
import { logos } from '@/assets/logos'
import type { Icon } from '@/assets/resolveIcon'
import { Picture } from './Picture'
import { SvgIcon } from './SvgIcon'
import type { IconState } from './SvgIcon'
import { useTheme } from '../theme'

/** Vector icons follow the theme and their state. */
type Props = IconState & {
  /** The answer of `resolveIcon` or `resolveTileIcon`. */
  icon: Icon | undefined
  width: number
  height: number
  /** For packaged pictures alone. A logo keeps its colours, or nothing of it would remain. */
  tint?: string
}

/** The icon that the bank's configuration names, or nothing. */
export function ConfiguredIcon({ icon, width, height, tint, ...state }: Props) {
  const { uiColors } = useTheme()
  if (!icon) return null
  // White ones stand on a coloured bar.
  const background = state.isWhiteColor ? uiColors.accentBackground : undefined
  if ('svg' in icon) return <SvgIcon name={icon.svg} width={width} height={height} background={background} {...state} />
  if ('address' in icon) return <Picture source={icon.address} width={width} height={height} />
  const ownTint = Object.hasOwn(logos, icon.image) ? undefined : tint
  return <Picture source={images[icon.image]} width={width} height={height} tint={ownTint} />
}
