import { readable } from '@/core/theme/contrast'
import { compose, text } from './drawing'
import type { Drawing } from './drawing'
import { drawings } from './drawings'
import { palettes } from './inks'
import type { Inks } from './inks'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'

/** Stands for a key that means nothing. */
const unknown: Drawing = [32, 32, text(16, 24, 24, '?', 'a')]

/** The theme's two inks, and the ground in place of white. */
export type NightInks = Readonly<Record<'a' | 'b' | 'w', string>>

/** What takes the place of an icon's own colours on a dark ground. All others grow lighter until they stand out. */
const nightInks: Readonly<Record<string, keyof NightInks>> = {
  '#ec008c': 'a',
  '#ec0b8c': 'a',
  '#65b448': 'a',
  '#ff7ac9': 'b',
  '#fff': 'w',
  '#f9f9f9': 'w',
  '#f6fff3': 'w',
}

/**
 * The SVG text of an icon. `themed` are the colours of the inks a and b where the icon follows the theme; without them
 * it looks as in exported documents. At night the others follow it, too, but for logos and white icons.
 */
export function svgText(key: SvgKey | undefined, themed?: Inks, night?: NightInks) {
  if (!key) return compose(unknown, { ...palettes.theme, ...themed })
  const [name, palette, own] = svgs[key]
  const isFixed = palette === 'own' || palette === 'white'
  const turn = (colour: string) => {
    if (!night || isFixed) return colour
    const ink = nightInks[colour]
    return ink ? night[ink] : readable(colour, night.w, 3)
  }
  const inks: Inks = { ...palettes[palette], ...own }
  const turned = Object.fromEntries(Object.entries(inks).map(([ink, colour]) => [ink, turn(colour)]))
  return compose(drawings[name], { ...turned, ...(palette === 'theme' && themed) }, { name, turn })
}

/** The same on a coloured ground, in one ink: what is white elsewhere shows the ground, and light fills are left out. */
export function svgOnGround(key: SvgKey | undefined, ink: string, ground: string) {
  if (!key || svgs[key][1] === 'white') return svgText(key, { a: ink, b: ink })
  const [name, palette, inks] = svgs[key]
  const laid = Object.entries({ ...palettes[palette], ...inks }).map(([letter, colour]) => [
    letter,
    colour === 'none' || letter === 'c' ? 'none' : colour === '#fff' ? ground : ink,
  ])
  return compose(drawings[name], Object.fromEntries(laid) as Inks, { name })
}
