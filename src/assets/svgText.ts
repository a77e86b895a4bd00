import { readable } from '@/core/theme/contrast'
import { compose, text } from './drawing'
import type { Drawing } from './drawing'
import { drawings } from './drawings'
import { palettes } from './inks'
import type { Inks } from './inks'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'

/** Drawn if there is no key. */
const unknown: Drawing = [32, 32, text(16, 24, 24, '?', 'a')]

/** The theme's two colours, and the background, which replaces white. */
export type NightInks = Readonly<Record<'a' | 'b' | 'w', string>>

/** Replaces an icon's own colours on a dark background. Others get lighter until they have enough contrast. */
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
 * The SVG text of an icon. `themed` are the theme's colours for the letters a and b, for icons that use them. Without
 * `themed`, these icons look as in exported documents. `night` adapts all other icons, except logos and white ones.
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

/** The same in one colour on a coloured background, which shows through white parts. Light fills are left out. */
export function svgOnGround(key: SvgKey | undefined, ink: string, ground: string) {
  if (!key || svgs[key][1] === 'white') return svgText(key, { a: ink, b: ink })
  const [name, palette, inks] = svgs[key]
  const recoloured = Object.entries({ ...palettes[palette], ...inks }).map(([letter, colour]) => [
    letter,
    colour === 'none' || letter === 'c' ? 'none' : colour === '#fff' ? ground : ink,
  ])
  return compose(drawings[name], Object.fromEntries(recoloured) as Inks, { name })
}
