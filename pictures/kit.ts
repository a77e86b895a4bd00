import { disc, group, lines, path, together } from '../src/assets/drawing.ts'
import type { Drawing, DrawingLayer } from '../src/assets/drawing.ts'
import type { Palette } from '../src/assets/palettes.ts'
import { linesOf } from './iconSets.ts'

export type Picture = Readonly<{
  drawing: Drawing
  palette?: Palette
}>

/** By file, below src/assets/drawables and without its ending. */
export type Pictures = Record<string, Picture>

type Place = readonly [x: number, y: number, size: number]

/** Like `outline`, for icons that the client itself doesn't draw. */
export const icon = (name: string, strokes: string, place: Place, line?: number, fills?: string) =>
  lines(linesOf(name), strokes, place, line, fills)

/** The app's logo: a disc that is cut into two halves. */
export const sign = (x: number, y: number, size: number, fill: string, stroke = '.') =>
  lines(['M11.2 1.8v17a8.5 8.5 0 0 1 0-17z', 'M12.8 5.2v17a8.5 8.5 0 0 0 0-17z'], stroke, [x, y, size], size / 24, fill)

/**
 * g: behind white text, b: second, t: tint, p: pale, w: white, o: gold, only for coins. On pages that may be white or
 * dark, m: lines, s: tint.
 */
export const customer: Palette = {
  g: '#db0082',
  b: '#ff7ac9',
  t: '#fff4fa',
  p: '#ffb0dd',
  w: '#fff',
  o: '#ffb70f',
  m: '#f22ba3',
  s: '#ff7ac91a',
}
export const partner: Palette = {
  ...customer,
  g: '#3c8122',
  b: '#65b448',
  t: '#f6fff3',
  p: '#b5dca2',
  m: '#54a334',
  s: '#65b4481a',
}

/** A drawing of which customers and partners have a file each. */
export const pair = (customerFile: string, partnerFile: string, drawing: Drawing): Pictures => ({
  [customerFile]: { drawing, palette: customer },
  [partnerFile]: { drawing, palette: partner },
})

export const coin = (x: number, y: number, scale = 1): DrawingLayer =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    disc(0, 0, 22, 'o'),
    path('M-14 0a14 14 0 1 0 28 0a14 14 0 1 0-28 0', '#ffe19a', '.', 3),
  )

/** Head and shoulders around a point, in a square of 60 units. */
export const person = (x: number, y: number, color: string): DrawingLayer =>
  together(disc(x, y - 9, 14, color), path(`M${x - 27} ${y + 27}a27 21 0 0 1 54 0a46 46 0 0 1-54 0z`, '.', color))
