import { createRequire } from 'node:module'

type Node = [tag: string, attributes: Record<string, string>]

const require = createRequire(import.meta.url)
const tabler: Record<string, Node[]> = require('@tabler/icons/tabler-nodes-outline.json')
const lucide: Record<string, Node[]> = require('lucide-static/icon-nodes.json')

const round = (cx: string, cy: string, rx: number, ry: number) =>
  `M${Number(cx) - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0`

const toPath: Record<string, (attributes: Record<string, string>) => string> = {
  path: ({ d }) => d,
  line: ({ x1, y1, x2, y2 }) => `M${x1} ${y1}L${x2} ${y2}`,
  polyline: ({ points }) => `M${points}`,
  circle: ({ cx, cy, r }) => round(cx, cy, Number(r), Number(r)),
  ellipse: ({ cx, cy, rx, ry }) => round(cx, cy, Number(rx), Number(ry)),
  rect: ({ x = '0', y = '0', width, height, rx, ry }) => {
    const [w, h, r] = [Number(width), Number(height), Number(rx ?? ry ?? 0)]
    const corner = (dx: number, dy: number) => (r ? `a${r} ${r} 0 0 1 ${dx} ${dy}` : '')
    return `M${Number(x) + r} ${y}h${w - 2 * r}${corner(r, r)}v${h - 2 * r}${corner(-r, r)}h${2 * r - w}${corner(-r, -r)}v${2 * r - h}${corner(r, -r)}z`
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
