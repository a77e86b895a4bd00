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

/** The same on a coloured ground, in one ink: what is white elsewhere shows the ground, and light fills are left out. */
export function svgOnGround(key: SvgKey | undefined, ink: string, ground: string) {
  if (!key || svgs[key][1] === 'white') return svgText(key, { a: ink, b: ink })
  const [name, palette, inks] = svgs[key]
  const laid = Object.entries({ ...palettes[palette], ...inks }).map(([letter, colour]) => [
    letter,
    colour === 'none' || letter === 'c' ? 'none' : colour === '#fff' ? ground : ink,
  ])
  return compose(drawings[name], Object.fromEntries(laid) as Inks)
}
