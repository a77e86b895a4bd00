import { ensureContrast } from '@/core/theme/contrast'
import { compose, textLayer } from './drawing'
import type { Drawing } from './drawing'
import { drawings } from './drawings'
import { iconPalettes } from './palettes'
import type { Palette } from './palettes'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'

/** Drawn if there is no key. */
const unknown: Drawing = [32, 32, textLayer(16, 24, 24, '?', 'a')]

/** The theme's two colours, and the background, which replaces white. */
export type NightColours = Readonly<Record<'a' | 'b' | 'w', string>>

/** Replaces an icon's own colours on a dark background. Others get lighter until they have enough contrast. */
const nightColours: Readonly<Record<string, keyof NightColours>> = {
  '#ec008c': 'a',
  '#ec0b8c': 'a',
  '#65b448': 'a',
  '#ff7ac9': 'b',
  '#418b25': 'b',
  '#fff': 'w',
  '#f9f9f9': 'w',
  '#f6fff3': 'w',
  '#efffe9': 'w',
  '#ffe6f5': 'w',
}

const hasFixedColours = (key: SvgKey) => ['own', 'white'].includes(svgs[key][1])

/**
 * The SVG text of an icon. `themed` are the theme's colours for the letters a and b, for icons that use them. Without
 * `themed`, these icons look as in exported documents. `night` adapts all other icons, except logos and white ones.
 */
export function svgText(key: SvgKey | undefined, themed?: Palette, night?: NightColours) {
  if (!key) return compose(unknown, { ...iconPalettes.theme, ...themed })
  const [name, palette, own] = svgs[key]
  const turn = (colour: string) => {
    if (!night || hasFixedColours(key)) return colour
    const letter = nightColours[colour]
    return letter ? night[letter] : ensureContrast(colour, night.w, 3)
  }
  const colours: Palette = { ...iconPalettes[palette], ...own }
  const turned = Object.fromEntries(Object.entries(colours).map(([letter, colour]) => [letter, turn(colour)]))
  return compose(drawings[name], { ...turned, ...(palette === 'theme' && themed) }, { name, turn })
}

/**
 * The same in one colour on a coloured background, which shows through light parts. Light fills are left out. Icons with
 * the palette "own" or "white" stay as they are.
 */
export function svgOnBackground(key: SvgKey | undefined, color: string, background: string) {
  if (!key || hasFixedColours(key)) return svgText(key, { a: color, b: color })
  const [name, palette, changes] = svgs[key]
  const turn = (colour: string) => (nightColours[colour] === 'w' ? background : color)
  const recoloured = Object.entries({ ...iconPalettes[palette], ...changes }).map(([letter, colour]) => [
    letter,
    colour === 'none' || letter === 'c' ? 'none' : turn(colour),
  ])
  return compose(drawings[name], Object.fromEntries(recoloured) as Palette, { name, turn })
}
