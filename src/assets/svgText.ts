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
  const [name, palette, inks] = key ? svgs[key] : (['', 'theme'] as const)
  const drawing = (name && drawings[name]) || unknown
  return compose(drawing, { ...palettes[palette], ...(palette === 'theme' && themed), ...inks })
}
