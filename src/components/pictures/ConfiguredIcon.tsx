import { images } from '@/assets/images'
import type { ImageKey } from '@/assets/images'
import { logos } from '@/assets/logos'
import type { Icon } from '@/assets/resolveIcon'
import { Picture } from './Picture'
import { SvgIcon } from './SvgIcon'
import type { IconState } from './SvgIcon'
import { useTheme } from '../theme'

/** Packaged pictures of several colours. In one colour, most would be blots. */
const coloured: readonly ImageKey[] = [
  'en',
  'mm',
  'zh',
  'ic_trophy',
  'IC_DISCOVER_GRADIENT',
  'IC_SCRATCH_CARD',
  'IC_VISA_CARD',
  'IC_VISA_LOGO',
  'IC_XQB_logo',
]
const keepsColours = (name: ImageKey) => Object.hasOwn(logos, name) || coloured.includes(name)

/** The state changes the colours of vector icons. */
type Props = IconState & {
  /** The result of `resolveIcon` or `resolveTileIcon`. */
  icon: Icon | undefined
  width: number
  height: number
  /** Only for packaged pictures. Logos keep their colours, since the user wouldn't recognise them otherwise. */
  tint?: string
  testLabel?: string
}

/** The icon that the bank's configuration names, or nothing. */
export function ConfiguredIcon({ icon, width, height, tint, testLabel, ...state }: Props) {
  const { uiColors } = useTheme()
  const look = { width, height, testLabel }
  if (!icon) return null
  // White icons are on a coloured bar.
  const background = state.isWhiteColor ? uiColors.accentBackground : undefined
  if ('svg' in icon) return <SvgIcon {...look} name={icon.svg} background={background} {...state} />
  if ('address' in icon) return <Picture {...look} source={icon.address} />
  const ownTint = keepsColours(icon.image) ? undefined : tint
  return <Picture {...look} source={images[icon.image]} tint={ownTint} />
}
