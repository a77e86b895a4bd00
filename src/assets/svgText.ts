import { compose, text } from './drawing'
import type { Drawing } from './drawing'
import { drawings } from './drawings'
import { palettes } from './inks'
import type { Inks } from './inks'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'

/** Stands for a key that means nothing. */
const unknown: Drawing = [32, 32, text(16, 24, 24, '?', 'a')]

/**
 * The SVG text of an icon. `themed` are the colours of the inks a and b where the icon follows the theme; without them
 * it looks as in exported documents.
 */
export function svgText(key: SvgKey | undefined, themed?: Inks) {
  if (!key) return compose(unknown, { ...palettes.theme, ...themed })
  const [name, palette, inks] = svgs[key]
  return compose(drawings[name], { ...palettes[palette], ...(palette === 'theme' && themed), ...inks }, name)
}
