import { images } from '@/assets/images'
import { resolveIcon } from '@/assets/resolveIcon'
import { svgText } from '@/assets/svgText'
import type { Theme } from '@/components/theme'
import { cssValue } from '@/components/web/css'
import type { Rules } from '@/components/web/css'
import { makeTableFile, writeWords } from '@/components/web/tableFile'
import type { OutFile } from '@/core/files/outFile'
import { longestWord } from '@/core/text/longestWord'
import { oneLine } from '@/core/text/oneLine'
import { inRows } from '@/core/values/inRows'
import type { ListCell, ListLine } from '@/forms/records/recordLines'
import { readAsset } from '@/platform/files/readAsset'
import { amountWords } from './ListCellGrid'
import { classedStyle } from '../wordsStyle'

const ROWS_PER_PAGE = 10
const ICON = 24
/** Longer words, such as links in notes, are broken. Otherwise they would push the amounts off the page. */
const LONGEST = 30

/**
 * The same icon as on the screen. If the page configures no colour for it, it looks the same with each theme. Pictures
 * from the web are left out, since they may load too late.
 */
async function drawIcon({ icon, color = 'currentColor' }: ListCell) {
  const found = resolveIcon(icon)
  if (!found || 'address' in found) return ''
  if ('svg' in found) return svgText(found.svg)
  const mask = `url(data:image/png;base64,${await readAsset(images[found.image] as number)})`
  return `<i class="glyph" style="background:${cssValue(color)};-webkit-mask-image:${mask};mask-image:${mask}"></i>`
}

type Look = Readonly<Record<string, string | number | undefined>>

const styleOf = (look: Look) => {
  const rules = Object.entries(look).flatMap(([name, value]) =>
    value === undefined ? [] : `${name}:${cssValue(value)}`,
  )
  return rules.length > 0 ? ` style="${rules.join(';')}"` : ''
}

/** The text styles that the page configures for a cell. Font size and weight apply to its label, too. */
function looksOf(cell: ListCell, theme: Theme): Readonly<{ cell: Look; value: Look }> {
  if (cell.kind !== 'words') return { cell: {}, value: { color: cell.color } }
  const { fontSize, fontFamily, fontStyle, textDecorationLine, color, backgroundColor } = classedStyle(
    cell.config,
    theme,
  )
  const isBold = fontFamily === theme.fonts.bold || fontFamily === theme.fonts.semibold
  return {
    cell: {
      'font-size': fontSize && `${(fontSize / theme.text.body.fontSize).toFixed(2)}em`,
      'font-weight': isBold ? 'bold' : undefined,
    },
    value: {
      color: color ? String(color) : undefined,
      'background-color': backgroundColor ? String(backgroundColor) : undefined,
      'font-style': fontStyle,
      'text-decoration': textDecorationLine,
    },
  }
}

/** In a file, an amount always has its currency, and its sign in front: nobody sees the page around it there. */
const amountInFile = ({ config, mark, ...cell }: ListCell) =>
  amountWords({ ...cell, config: { ...config, showCurrency: true }, mark: mark && { ...mark, isBehind: false } })

async function drawContent(cell: ListCell, theme: Theme) {
  if (cell.kind === 'icon') return drawIcon(cell)
  if (cell.kind === 'none') return ''
  const value = cell.kind === 'amount' ? amountInFile(cell) : cell.value
  const classes = longestWord(value) > LONGEST ? 'value long' : 'value'
  return (
    (cell.label && `<div class="label">${writeWords(oneLine(cell.label))}</div>`) +
    (value && `<div class="${classes}"${styleOf(looksOf(cell, theme).value)}>${writeWords(oneLine(value))}</div>`)
  )
}

/** The cells of a record, line by line. A cell without a type is covered by the one above it. */
async function drawRecord({ group, cells }: ListLine, position: number, columns: number, theme: Theme) {
  const height = Math.ceil(cells.length / columns)
  const contents = await Promise.all(cells.map((cell) => drawContent(cell, theme)))
  const hasWords = (column: number) =>
    cells.some(({ kind }, index) => index % columns === column && (kind === 'words' || kind === 'amount'))
  const lines = Array.from({ length: height }, (_, line) => {
    const row = cells.slice(line * columns, (line + 1) * columns).map((cell, column) => {
      const { config, kind } = cell
      const index = line * columns + column
      if (config.type === undefined && index >= columns) return ''
      const below = cells[index + columns]
      const span = below && below.config.type === undefined ? ` rowspan="${height}"` : ''
      const side = columns > 1 && column === columns - 1 ? ' end' : ''
      // A column that also has text must be wider than its icons.
      const width = hasWords(column) ? '' : ' narrow'
      return `<td class="${kind}${side}${width}"${span}${styleOf(looksOf(cell, theme).cell)}>${contents[index]}</td>`
    })
    return `<tr>${row.join('')}</tr>`
  })
  const head =
    group !== undefined
      ? `<div class="group">${writeWords(oneLine(group))}</div>`
      : position > 0
        ? '<div class="separator"></div>'
        : ''
  return `<tbody>${head && `<tr><td colspan="${columns}">${head}</td></tr>`}${lines.join('')}</tbody>`
}

function writeRules({ uiColors }: Theme): Rules {
  return {
    tbody: { 'break-inside': 'avoid' },
    td: { padding: 4, 'vertical-align': 'middle' },
    '.glyph': {
      display: 'inline-block',
      width: ICON,
      height: ICON,
      '-webkit-mask-size': 'contain',
      'mask-size': 'contain',
      '-webkit-mask-repeat': 'no-repeat',
      'mask-repeat': 'no-repeat',
    },
    '.narrow': { width: ICON },
    '.icon svg': { display: 'block', width: ICON, height: ICON },
    '.label': { color: uiColors.textMuted },
    // A background is only as wide as its words, as on the screen.
    '.value': { display: 'inline-block' },
    '.amount .value': { 'font-weight': 'bold', 'white-space': 'nowrap' },
    '.end': { 'text-align': 'end' },
    '.long': { 'overflow-wrap': 'anywhere' },
    '.separator': { 'border-top': `1px solid ${uiColors.divider}`, margin: 4 },
    '.group': { 'text-align': 'center', padding: 6, 'border-radius': 8, background: uiColors.accentTint },
  }
}

export type PrintedList = Readonly<{ lines: readonly ListLine[]; columns: number }>

/** The records as tables, each list on pages of its own: a PDF to save or share, or a page to print. */
export async function makeListFile(
  format: 'pdf' | 'html',
  lists: readonly PrintedList[],
  theme: Theme,
): Promise<OutFile> {
  const pages = lists.flatMap(({ lines, columns }) =>
    inRows(lines, ROWS_PER_PAGE).map((page) =>
      Promise.all(page.map((line, position) => drawRecord(line, position, columns, theme))),
    ),
  )
  return makeTableFile(format, { prefix: 'Receipt', pages: await Promise.all(pages), rules: writeRules(theme) }, theme)
}
