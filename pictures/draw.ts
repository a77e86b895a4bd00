/** Writes the outlines and pictures that the client uses: `node draw.ts`, or `node draw.ts outlines` for these alone. */
import './sources.ts'
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import { linesOf } from './iconSets.ts'

const assets = fileURLToPath(new URL('../src/assets/', import.meta.url))
const font = new URL('../node_modules/@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf', import.meta.url)

const read = (file: string) => readFileSync(assets + file, 'utf8')
const matches = (text: string, pattern: RegExp) => Array.from(text.matchAll(pattern), ([, found = '']) => found)

function write(file: string, content: string | Uint8Array) {
  mkdirSync(dirname(assets + file), { recursive: true })
  writeFileSync(assets + file, content)
}

function drawOutlines() {
  const code = readdirSync(`${assets}drawings`).map((file) => read(`drawings/${file}`))
  const named = code.flatMap((text) => matches(text, /\b(?:outline|solid|badge)\(\s*'([^']+)'/g))
  const names = [...new Set(named)].sort((one, other) => (one < other ? -1 : 1))
  const rows = names.map((name) => {
    const key = /^\w+$/.test(name) ? name : `'${name}'`
    const paths = linesOf(name).map((d) => `'${d}'`)
    const row = `  ${key}: [${paths.join(', ')}],\n`
    return row.length <= 121 ? row : `  ${key}: [\n${paths.map((d) => `    ${d},\n`).join('')}  ],\n`
  })
  const head =
    '// Written by pictures/draw.ts. Tabler Icons, MIT License; names after "lucide/": Lucide, ISC License.\n'
  write('outlines.ts', `${head}export const outlines = {\n${rows.join('')}}\n`)
}

async function drawPictures() {
  // All of these need the outlines.
  const { compose } = await import('../src/assets/drawing.ts')
  const { launcherPictures } = await import('./launchers.ts')
  const { loader } = await import('./loader.ts')
  const { logo, nameOf } = await import('./logos.ts')
  const { pictures } = await import('./pictures.ts')
  const { Resvg } = await import('@resvg/resvg-js')

  const files = new Set(matches(read('images.ts') + read('logos.ts'), /'\.\/drawables\/([^']+)\.png'/g))
  const owners = new Map<string, string>()
  for (const file of files) {
    const key = file.startsWith('service/') ? file.slice('service/'.length) : undefined
    const picture = key ? logo(key) : pictures[file]
    if (!picture) throw new Error(`Nothing says what ${file}.png shows.`)
    const svg = compose(picture.drawing, picture.palette ?? {})
    if (key) {
      const name = nameOf(key)
      const owner = owners.get(svg) ?? name
      if (owner !== name) throw new Error(`${name} looks like ${owner}.`)
      owners.set(svg, name)
    }
    const image = new Resvg(svg, {
      fitTo: { mode: 'zoom', value: 3 }, // for the finest screens; others scale it down
      font: { fontFiles: [fileURLToPath(font)], loadSystemFonts: false, defaultFontFamily: 'Figtree' },
    })
    write(`drawables/${file}.png`, image.render().asPng())
  }
  const unused = Object.keys(pictures).filter((file) => !files.has(file))
  if (unused.length) throw new Error(`Nothing uses ${unused.join(', ')}.`)

  for (const { file, drawing, palette } of launcherPictures) {
    const image = new Resvg(compose(drawing, palette), { fitTo: { mode: 'width', value: 1024 } })
    write(`../../native/launcher/${file}`, image.render().asPng())
  }

  write('gifs/loader.gif', loader('#ffb0dd'))
  write('gifs/pa-loader.gif', loader('#b5dca2'))
}

drawOutlines()
if (process.argv[2] !== 'outlines') await drawPictures()
