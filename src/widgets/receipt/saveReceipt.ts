import { toCsv } from '@/core/files/csv'
import { newFileName, pictureFile } from '@/core/files/outFile'
import type { OutFile } from '@/core/files/outFile'
import { picturesToPdf } from '@/core/files/pdf'
import type { FileKind } from '@/banking/receipt/receiptActions'
import type { ExportColumn } from '@/forms/options/receiptOptions'
import { plainWords } from '@/core/text/markup'
import { getTitle } from '@/localisation/localised'

/** What a file can be made of. */
export type Source = Readonly<{
  /** Gives a JPEG picture as a data address. */
  capture: () => Promise<string>
  /** Begins the file's name. */
  prefix: string
  columns: readonly ExportColumn[]
  rows: readonly unknown[]
}>

export const makeFile: Readonly<Record<FileKind, (source: Source) => Promise<OutFile>>> = {
  image: async ({ capture, prefix }) => pictureFile(prefix, await capture()),
  pdf: async ({ capture, prefix }) => {
    const { name, content } = pictureFile(prefix, await capture())
    return { name: name.replace(/jpg$/, 'pdf'), type: 'application/pdf', content: await picturesToPdf([content]) }
  },
  csv: async ({ columns, rows }) => ({
    name: `${newFileName('Report')}.csv`,
    type: 'text/csv',
    content: toCsv(
      columns.map(({ label, value = '' }) => ({ label: plainWords(getTitle(label)), value })),
      rows,
    ),
  }),
}
