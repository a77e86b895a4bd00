type Rgb = readonly [number, number, number]

/** Reads "#EC008C", "#fff" or "rgb(65, 64, 66)", and ignores transparency. `undefined` for other texts. */
function parse(colour: string): Rgb | undefined {
  const hex = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.exec(colour.trim())?.[1]
  if (hex) {
    const pairs = hex.length < 6 ? hex.replace(/./g, '$&$&') : hex
    return [0, 2, 4].map((start) => parseInt(pairs.slice(start, start + 2), 16)) as unknown as Rgb
  }
  const parts = /^rgba?\((\d+)\D+(\d+)\D+(\d+)/.exec(colour.trim())
  return parts ? [Number(parts[1]), Number(parts[2]), Number(parts[3])] : undefined
}

export const isColour = (text: string) => parse(text) !== undefined

const BLACK: Rgb = [0, 0, 0]
const WHITE: Rgb = [255, 255, 255]

const write = (colour: Rgb) => `#${colour.map((part) => part.toString(16).padStart(2, '0')).join('')}` as const

const blend = (colour: Rgb, other: Rgb, share: number) =>
  colour.map((part, index) => Math.round(part + ((other[index] ?? 0) - part) * share)) as unknown as Rgb

/** The same colour, but fully transparent. A gradient between the two has no grey in it. */
export function clear(colour: string) {
  const opaque = parse(colour)
  return opaque ? (`${write(opaque)}00` as const) : 'transparent'
}

/**
 * "#fff" with 0.3 becomes "rgba(255,255,255,0.3)". Other texts come back as they are.
 * @public
 */
export function hexToRgbA(colour = '', alpha = 1) {
  const parts = /^#([\da-f]{3}){1,2}$/i.test(colour) && parse(colour)
  return parts ? `rgba(${parts.join(',')},${alpha})` : colour
}

/** How light a colour looks, from 0 to 1. */
function luminance(colour: Rgb) {
  const [red, green, blue] = colour.map((part) => {
    const light = part / 255
    return light <= 0.03928 ? light / 12.92 : ((light + 0.055) / 1.055) ** 2.4
  }) as unknown as Rgb
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

function ratio(one: Rgb, other: Rgb) {
  const [low = 0, high = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b)
  return (high + 0.05) / (low + 0.05)
}

/** The contrast ratio of two colours, from 1 to 21. */
export function contrast(one: string, other: string) {
  const [a, b] = [parse(one), parse(other)]
  return a && b ? ratio(a, b) : 1
}

export const isDark = (colour: string) => contrast(colour, '#fff') > contrast(colour, '#000')

/** Mixes the colour with a share of another one, from 0 to 1. */
export function mix(colour: string, other: string, share: number) {
  const [a, b] = [parse(colour), parse(other)]
  return a && b ? write(blend(a, b, share)) : colour
}

/**
 * Mixes the colour with black, or with white on a dark background, until the contrast is at least this ratio.
 */
export function ensureContrast(colour: string, background: string, minRatio = 4.5) {
  const [front, back] = [parse(colour), parse(background)]
  if (!front || !back) return colour
  const towards = isDark(background) ? WHITE : BLACK
  for (let share = 0; share <= 1; share += 0.01) {
    const mixed = blend(front, towards, share)
    if (ratio(mixed, back) >= minRatio) return write(mixed)
  }
  return write(towards)
}
