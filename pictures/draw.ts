import './sources.ts'
import { linesOf } from './iconSets.ts'
import { readFileSync, readdirSync, writeFileSync } from 'node:fs'

const assets = new URL('../src/assets/', import.meta.url)

/** Names that drawings give to these functions, as they stand in the code. */
const USES = /\b(?:outline|solid|badge)\(\s*'([^']+)'/g

function drawOutlines() {
  const folder = new URL('drawings/', assets)
  const code = readdirSync(folder).map((file) => readFileSync(new URL(file, folder), 'utf8'))
  const names = [...new Set(code.flatMap((text) => Array.from(text.matchAll(USES), ([, name = '']) => name)))].sort(
    (one, other) => (one < other ? -1 : 1),
  )
  const rows = names.map((name) => {
    const key = /^\w+$/.test(name) ? name : `'${name}'`
    const paths = linesOf(name).map((d) => `'${d}'`)
    const row = `  ${key}: [${paths.join(', ')}],\n`
    return row.length <= 121 ? row : `  ${key}: [\n${paths.map((d) => `    ${d},\n`).join('')}  ],\n`
  })
  const head =
    '// Written by pictures/draw.ts. Tabler Icons, MIT License; names after "lucide/": Lucide, ISC License.\n'
  writeFileSync(new URL('outlines.ts', assets), `${head}export const outlines = {\n${rows.join('')}}\n`)
}
drawOutlines()
