import type { Theme } from '@/components/theme'
import { makeTableFile, writeWords } from '@/components/web/tableFile'
import { readCells, toCsv } from '@/core/files/csv'
import { newFileName, pictureFile } from '@/core/files/outFile'
import type { OutFile } from '@/core/files/outFile'
import { picturesToPdf } from '@/core/files/pdf'
import type { FileKind } from '@/banking/receipt/receiptActions'
import type { ExportColumn } from '@/forms/options/receiptOptions'
import { longestWord } from '@/core/text/longestWord'
import { plainWords } from '@/core/text/markup'
import { inRows } from '@/core/values/inRows'
import { getTitle, wordsOf } from '@/localisation/localised'

/** The data for a file. */
export type Source = Readonly<{
  /** Takes a JPEG picture, and returns it as a data URL. */
  capture: () => Promise<string>
  /** The first part of the file's name. */
  prefix: string
  columns: readonly ExportColumn[]
  rows: readonly unknown[]
  /** The picture doesn't contain all rows. */
  isLong: boolean
  theme: Theme
}>

/** Leaves space on the page, since some rows need a second line, above all in Burmese. */
const ROWS_PER_PAGE = 30

/** How many characters fit beside each other on a page, besides the space around the cells. */
const lineLength = (columns: number) => (730 - 12 * columns) / 7.5

/**
 * The columns whose words are never broken: a broken amount could be read as a smaller one. If a page is too narrow for
 * the longest words of all columns, the longest of them are broken.
 */
function findWhole(rows: readonly (readonly string[])[]) {
  const longest = (rows[0] ?? []).map((_, column) => ({
    column,
    length: rows.reduce((most, row) => Math.max(most, longestWord(row[column]!)), 0),
  }))
  const whole = new Set<number>()
  let left = lineLength(longest.length)
  longest.sort((one, other) => one.length - other.length)
  longest.forEach(({ column, length }, index) => {
    if (length > left / (longest.length - index)) return
    left -= length
    whole.add(column)
  })
  return whole
}

const readColumns = ({ columns }: Source) =>
  columns.map(({ label, value = '' }) => ({ label: plainWords(getTitle(label)), value }))

function makeTable(format: 'pdf' | 'html', source: Source) {
  const { prefix, rows, theme } = source
  const { divider, accentTint } = theme.uiColors
  const columns = readColumns(source)
  const labels = columns.map(({ label }) => label)
  const records = rows.map((row) => readCells(columns, row, wordsOf))
  const whole = findWhole([labels, ...records])
  const write = (tag: string, cells: readonly string[]) => {
    const written = cells.map(
      (cell, column) => `<${tag}${whole.has(column) ? ' class="whole"' : ''}>${writeWords(cell)}</${tag}>`,
    )
    return `<tr>${written.join('')}</tr>`
  }
  const table = {
    prefix,
    head: write('th', labels),
    pages: inRows(
      records.map((cells) => write('td', cells)),
      ROWS_PER_PAGE,
    ),
    rules: {
      'th, td': { padding: '4px 6px', 'font-size': 12, 'text-align': 'start', 'overflow-wrap': 'anywhere' },
      '.whole': { 'overflow-wrap': 'normal' },
      th: { background: accentTint },
      td: { 'border-bottom': `1px solid ${divider}` },
    },
  }
  return makeTableFile(format, table, theme)
}

const picture = async ({ capture, prefix }: Source) => pictureFile(prefix, await capture())

async function pictureAsPdf(source: Source) {
  const { name, content } = await picture(source)
  return { name: name.replace(/jpg$/, 'pdf'), type: 'application/pdf', content: await picturesToPdf([content]) }
}

/** Without columns, the picture is used instead, which says that it is incomplete. */
const isTable = ({ isLong, columns }: Source) => isLong && columns.length > 0

/** Creates the file to save, share or print. A list that is too long for a picture becomes a table. */
export const makeFile: Readonly<Record<FileKind | 'share' | 'print', (source: Source) => Promise<OutFile>>> = {
  image: picture,
  pdf: (source) => (isTable(source) ? makeTable('pdf', source) : pictureAsPdf(source)),
  share: (source) => (isTable(source) ? makeTable('pdf', source) : picture(source)),
  print: (source) => (isTable(source) ? makeTable('html', source) : picture(source)),
  csv: async (source) => ({
    name: `${newFileName('Report')}.csv`,
    type: 'text/csv',
    content: toCsv(readColumns(source), source.rows, wordsOf),
  }),
}
