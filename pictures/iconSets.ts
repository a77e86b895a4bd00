/*
 * Turns the icons of two packages into SVG path data, so that callers need to handle only one kind
 * of shape. The prefix of a name selects the package, and a table keyed by tag converts the icon's
 * nodes one by one. An unknown name or a tag without a converter throws, rather than leaving a gap
 * in a picture.
 */
import { createRequire } from 'node:module'

type Attributes = Partial<Record<string, string>>
type Node = [tag: string, attributes: Attributes]

/**
 * An ES module has no `require` of its own, and the JSON files are loaded with this one.
 */
const require = createRequire(import.meta.url)
const tabler: Record<string, Node[]> = require('@tabler/icons/tabler-nodes-outline.json')
const lucide: Record<string, Node[]> = require('lucide-static/icon-nodes.json')

const number = (text = '0') => Number(text)

/**
 * Two half arcs, because an SVG arc that ends where it starts draws nothing.
 */
const oval = (cx: number, cy: number, rx: number, ry: number) =>
  `M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0`

const toPath: Record<string, (attributes: Attributes) => string> = {
  path: ({ d = '' }) => d,
  line: ({ x1, y1, x2, y2 }) => `M${x1} ${y1}L${x2} ${y2}`,
  // In path data, further pairs of numbers after M are taken as lines.
  polyline: ({ points }) => `M${points}`,
  circle: ({ cx, cy, r }) => oval(number(cx), number(cy), number(r), number(r)),
  ellipse: ({ cx, cy, rx, ry }) => oval(number(cx), number(cy), number(rx), number(ry)),
  rect: ({ x, y, width, height, rx, ry }) => {
    // One radius serves both directions. Without one, r is 0 and the corners add no arcs.
    const [w, h, r] = [number(width), number(height), number(rx ?? ry)]
    const corner = (dx: number, dy: number) => (r ? `a${r} ${r} 0 0 1 ${dx} ${dy}` : '')
    return `M${number(x) + r} ${number(y)}h${w - 2 * r}${corner(r, r)}v${h - 2 * r}${corner(-r, r)}h${2 * r - w}${corner(-r, -r)}v${2 * r - h}${corner(r, -r)}z`
  },
}

/** The lines of an icon, each a path. Names are Tabler's, or, after "lucide/", Lucide's. */
export function linesOf(name: string): string[] {
  const nodes = name.startsWith('lucide/') ? lucide[name.slice('lucide/'.length)] : tabler[name]
  if (!nodes) throw new Error(`No icon is called "${name}".`)
  return nodes.map(([tag, attributes]) => {
    const convert = toPath[tag]
    if (!convert) throw new Error(`"${name}" holds a ${tag}.`)
    return convert(attributes)
  })
}
