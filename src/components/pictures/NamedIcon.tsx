import { resolveIcon } from '@/assets/resolveIcon'
import type { Ink } from '@/core/theme/inks'
import { readOwn } from '@/core/values/objects'
import { Glyph } from '@/platform/views/glyph'
import { ConfiguredIcon } from './ConfiguredIcon'
import { useTheme } from '../theme'

/** Names that the bank's pages have for glyphs of another font. */
const otherNames: Readonly<Record<string, string>> = { 'zmdi zmdi-account-box-phone': 'fa fa-address-book' }

type Props = {
  /** A key of a picture, or the class name of a glyph such as "fa fa-eye". */
  name: string | undefined
  /** Side of the icon; in rows and fields `theme.icon.row`, unless given. */
  size?: number
  ink?: Ink
}

/** An icon of a field, as the bank names it. */
export function NamedIcon({ name = '', size, ink = 'quiet' }: Props) {
  const { icon, inks } = useTheme()
  const side = size ?? icon.row
  const picture = resolveIcon(name)
  if (picture) return <ConfiguredIcon icon={picture} width={side} height={side} tint={inks[ink]} />
  const [, glyph = ''] = /\bfa-([\w-]+)/.exec(readOwn(otherNames, name) ?? name) ?? []
  return <Glyph name={glyph} size={side} color={inks[ink]} />
}
