import { images } from '../assets/images'
import type { Icon } from '../assets/resolveIcon'
import { Picture } from './Picture'
import { SvgIcon } from './SvgIcon'

type Props = {
  /** The answer of `resolveIcon` or `resolveTileIcon`. */
  icon: Icon | undefined
  width: number
  height: number
  /** For packaged pictures alone. */
  tint?: string
  /** For icons that follow the theme. */
  isWhiteColor?: boolean
}

/** The icon that the bank's configuration names, or nothing. */
export function ConfiguredIcon({ icon, width, height, tint, isWhiteColor }: Props) {
  if (!icon) return null
  if ('svg' in icon) return <SvgIcon name={icon.svg} width={width} height={height} isWhiteColor={isWhiteColor} />
  if ('address' in icon) return <Picture source={icon.address} width={width} height={height} />
  return <Picture source={images[icon.image]} width={width} height={height} tint={tint} />
}
