import { newFileName } from '@/core/files/outFile'
import type { OutFile } from '@/core/files/outFile'
import { A4, wholePage } from '@/core/files/writtenPages'
import { escapeHtml } from '@/core/text/escapeHtml'
import * as packaged from '@/core/theme/fonts'
import { pagesToPdf } from '@/platform/files/pagesToPdf'
import { isRightToLeft } from '@/platform/screen/direction'
import { getFonts } from '@/store/bindings'
import type { Theme } from '../theme'
import { writeRules } from './css'
import type { Rules } from './css'
import { generateAssetsFontCss } from './fontCss'

type Table = Readonly<{
  /** The beginning of the file's name. */
  prefix: string
  /** Shown above the rows on each page. */
  head?: string
  /** The rows of each page, as valid XML. */
  pages: readonly (readonly string[])[]
  /** CSS rules besides those of all tables. */
  rules: Rules
}>

/** The words of a cell. On a page from right to left, "31 Dec 2026" would otherwise read "Dec 2026 31". */
export const writeWords = (words: string) => `<bdi>${escapeHtml(words)}</bdi>`

async function writeStyle({ uiColors, text: { body } }: Theme, rules: Rules) {
  // Names and notes may have Latin or Burmese letters.
  const fonts = new Map([getFonts(), packaged.getFonts('en'), packaged.getFonts('mm')].map((set) => [set.Regular, set]))
  const page = {
    'min-height': A4.height,
    padding: 32,
    color: uiColors.text,
    background: uiColors.background,
    'font-family': [...fonts.keys()].join(','),
    'font-size': 14,
    // With the default line height of a tall font, ten records wouldn't fit on a page.
    'line-height': String(body.lineHeight / body.fontSize),
  }
  const table = { width: '100%', 'border-collapse': 'collapse' }
  const faces = await Promise.all([...fonts.values()].map(({ Regular, Bold }) => generateAssetsFontCss(Regular, Bold)))
  return faces.join('') + writeRules({ '.page': page, table, ...rules })
}

/** A table on pages of A4: a PDF that can be saved or shared, or a page to print. */
export async function makeTableFile(way: 'pdf' | 'html', table: Table, theme: Theme): Promise<OutFile> {
  const { prefix, head = '', rules } = table
  const direction = isRightToLeft() ? 'rtl' : 'ltr'
  const pages = table.pages.map(
    (rows) => `<div class="page" dir="${direction}"><table>${head}${rows.join('')}</table></div>`,
  )
  const written = { style: await writeStyle(theme, rules), pages }
  const name = newFileName(prefix)
  if (way === 'html') return { name: `${name}.html`, type: 'text/html', content: wholePage(written) }
  return { name: `${name}.pdf`, type: 'application/pdf', content: await pagesToPdf(written) }
}
