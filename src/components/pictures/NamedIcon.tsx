import { resolveIcon } from '@/assets/resolveIcon'
import type { UiColor } from '@/core/theme/uiColors'
import { readOwn } from '@/core/values/objects'
import { Glyph } from '@/platform/views/glyph'
import { ConfiguredIcon } from './ConfiguredIcon'
import { useTheme } from '../theme'

/** The bank's names for glyphs of another font, and those that replace them. */
const otherNames: Readonly<Record<string, string>> = { 'zmdi zmdi-account-box-phone': 'fa fa-address-book' }

type Props = {
  /** A key of a picture, or the class name of a glyph such as "fa fa-eye". */
  name: string | undefined
  /** The side of the icon; `theme.icon.row` by default. */
  size?: number
  color?: UiColor
}

/** An icon of a field, by the bank's name. */
export function NamedIcon({ name = '', size, color = 'textMuted' }: Props) {
  const { icon, uiColors } = useTheme()
  const side = size ?? icon.row
  const picture = resolveIcon(name)
  if (picture) {
    const look = { width: side, height: side, tint: uiColors[color], isWhiteColor: color === 'white' }
    return <ConfiguredIcon icon={picture} {...look} />
  }
  const [, glyph = ''] = /\bfa-([\w-]+)/.exec(readOwn(otherNames, name) ?? name) ?? []
  return <Glyph name={glyph} size={side} color={uiColors[color]} />
}
