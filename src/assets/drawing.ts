import type { Palette } from './palettes'
import { outlines } from './outlines'

export type OutlineName = keyof typeof outlines

type Pen = Readonly<{
  colour: (color: string) => string
  /** The default width of lines. */
  line: number
  /** Attributes of an area that covers the canvas and its surroundings, since groups may move layers. */
  area: string
  newId: () => string
}>

/** Takes the SVG text of the layers below, and returns it with its own drawing. */
export type DrawingLayer = (beneath: string, pen: Pen) => string

/** The layers, from back to front. */
export type Drawing = readonly [width: number, height: number, ...layers: DrawingLayer[]]

/** The position and size of a square that has 24 units in its own coordinates. */
type Place = readonly [x: number, y: number, size: number]

const round = (value: number) => Number(value.toFixed(3))

const stack = (layers: readonly DrawingLayer[], pen: Pen, beneath = '') =>
  layers.reduce((drawn, layer) => layer(drawn, pen), beneath)

const shape =
  (element: string, stroke: string, fill: string, line?: number): DrawingLayer =>
  (beneath, pen) => {
    const edge = stroke === '.' ? '' : ` stroke="${pen.colour(stroke)}" stroke-width="${round(line ?? pen.line)}"`
    const inside = fill === '.' ? '' : ` fill="${pen.colour(fill)}"`
    return edge || inside ? `${beneath}<${element}${edge}${inside}/>` : beneath
  }

// A color is a letter of the palette, a value such as "#e64646", or "." for none.

export const path = (d: string, stroke: string, fill = '.', line?: number) => shape(`path d="${d}"`, stroke, fill, line)

export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  stroke: string,
  fill = '.',
  line?: number,
) => shape(`rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}"`, stroke, fill, line)

export const ring = (x: number, y: number, radius: number, stroke: string, fill = '.', line?: number) =>
  shape(`circle cx="${x}" cy="${y}" r="${radius}"`, stroke, fill, line)

export const disc = (x: number, y: number, radius: number, fill: string) => ring(x, y, radius, '.', fill)

/** A label in bold letters, centred on `x`, with its baseline at `y`. */
export const textLayer =
  (x: number, y: number, size: number, words: string, color: string): DrawingLayer =>
  (beneath, pen) =>
    `${beneath}<text x="${x}" y="${y}" fill="${pen.colour(color)}" font-family="Figtree, sans-serif" font-size="${size}" font-weight="700" text-anchor="middle">${words}</text>`

export const together =
  (...layers: DrawingLayer[]): DrawingLayer =>
  (beneath, pen) =>
    stack(layers, pen, beneath)

/** Layers with their own coordinates: `group('rotate(30 18 18)', …)`. */
export const group =
  (transform: string, ...layers: DrawingLayer[]): DrawingLayer =>
  (beneath, pen) =>
    `${beneath}<g transform="${transform}">${stack(layers, pen)}</g>`

/** Lines with gaps, which fit the border of a square of 16 units with round corners. */
export const dashed =
  (layer: DrawingLayer): DrawingLayer =>
  (beneath, pen) =>
    `${beneath}<g stroke-dasharray="2.7 2.2" stroke-dashoffset="3.7" stroke-linecap="butt">${layer('', pen)}</g>`

const colorAt = (palette: string, index: number) =>
  palette.startsWith('#') ? palette : (palette[index] ?? palette.slice(-1))

/** Paths on a square of 24 units. Each takes the next letter of `strokes` and `fills`, or else the last one. */
export const lines = (
  paths: readonly string[],
  strokes: string,
  place: Place,
  line?: number,
  fills = '.',
): DrawingLayer => {
  const [x, y, size] = place
  const scale = size / 24
  return (beneath, pen) => {
    const width = (line ?? pen.line) / scale
    const drawn = paths.map((d, index) => path(d, colorAt(strokes, index), colorAt(fills, index), width))
    return group(`translate(${x} ${y}) scale(${round(scale)})`, ...drawn)(beneath, pen)
  }
}

/** An icon of the outline sets, drawn as `lines`. */
export const outline = (name: OutlineName, strokes: string, place: Place, line?: number, fills?: string) =>
  lines(outlines[name], strokes, place, line, fills)

/** An outline that is filled in the colour of its edge. */
export const solid = (name: OutlineName, color: string, place: Place) =>
  outline(name, color, place, place[2] / 12, color)

/** Removes these shapes from the layers below, for a hole, or for a gap around the next layer. */
export const erase =
  (...layers: DrawingLayer[]): DrawingLayer =>
  (beneath, pen) => {
    const id = pen.newId()
    const hole = stack(layers, { ...pen, colour: () => '#000' })
    const mask = `<mask id="${id}" maskUnits="userSpaceOnUse" ${pen.area}><rect ${pen.area} fill="#fff"/>${hole}</mask>`
    return `${mask}<g mask="url(#${id})">${beneath}</g>`
  }

type Look = Readonly<{
  /** The start of its masks' ids, which must be unique on a page. */
  name?: string
  /** Changes the colours that the drawing itself contains. */
  turn?: (colour: string) => string
}>

/** The SVG text of a drawing. */
export function compose([width, height, ...layers]: Drawing, palette: Palette, look: Look = {}) {
  const { name = 'mask', turn = (colour) => colour } = look
  let ids = 0
  const pen: Pen = {
    colour: (color) => palette[color] ?? turn(color),
    line: Math.max(width, height) / 16,
    area: `x="${-width}" y="${-height}" width="${3 * width}" height="${3 * height}"`,
    newId: () => `${name}-${ids++}`,
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><g fill="none" stroke-linecap="round" stroke-linejoin="round">${stack(layers, pen)}</g></svg>`
}
