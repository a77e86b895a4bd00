import { ensureContrast } from '@/core/theme/contrast'
import { compose, textLayer } from './drawing'
import type { Drawing } from './drawing'
import { drawings } from './drawings'
import { iconPalettes } from './palettes'
import type { Palette } from './palettes'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'

/** Stands for a key that means nothing. */
const unknown: Drawing = [32, 32, textLayer(16, 24, 24, '?', 'a')]

/** The theme's two colours, and the background in place of white. */
export type NightColours = Readonly<Record<'a' | 'b' | 'w', string>>

/** What takes the place of an icon's own colours on a dark background. All others grow lighter until they stand out. */
const nightColours: Readonly<Record<string, keyof NightColours>> = {
  '#ec008c': 'a',
  '#ec0b8c': 'a',
  '#65b448': 'a',
  '#ff7ac9': 'b',
  '#fff': 'w',
  '#f9f9f9': 'w',
  '#f6fff3': 'w',
}

/**
 * The SVG text of an icon. `themed` has the colours a and b where the icon follows the theme; without them
 * it looks as in exported documents. At night the others follow it, too, but for logos and white icons.
 */
export function svgText(key: SvgKey | undefined, themed?: Palette, night?: NightColours) {
  if (!key) return compose(unknown, { ...iconPalettes.theme, ...themed })
  const [name, palette, own] = svgs[key]
  const isFixed = palette === 'own' || palette === 'white'
  const turn = (colour: string) => {
    if (!night || isFixed) return colour
    const letter = nightColours[colour]
    return letter ? night[letter] : ensureContrast(colour, night.w, 3)
  }
  const colours: Palette = { ...iconPalettes[palette], ...own }
  const turned = Object.fromEntries(Object.entries(colours).map(([letter, colour]) => [letter, turn(colour)]))
  return compose(drawings[name], { ...turned, ...(palette === 'theme' && themed) }, { name, turn })
}

/** The icon in one colour on a coloured background. White parts show the background, and light fills are left out. */
export function svgOnBackground(key: SvgKey | undefined, color: string, background: string) {
  if (!key || svgs[key][1] === 'white') return svgText(key, { a: color, b: color })
  const [name, palette, changes] = svgs[key]
  const laid = Object.entries({ ...iconPalettes[palette], ...changes }).map(([letter, colour]) => [
    letter,
    colour === 'none' || letter === 'c' ? 'none' : colour === '#fff' ? background : color,
  ])
  return compose(drawings[name], Object.fromEntries(laid) as Palette, { name })
}
