import { oneLine } from '../text/oneLine'
import { asText } from '../values/convert'
import { getValueUsingKey } from '../values/paths'
import { isEmpty } from '../values/validators'

/** `value` is a path into each row. */
export type CsvColumn = Readonly<{ label: string; value: string }>

/** Some programs part cells at ";" or a tab, and would take the rest of a cell for a formula. */
const quote = (cell: string) => (/[",;\t\r\n]/.test(cell) ? `"${cell.replaceAll('"', '""')}"` : cell)
const line = (cells: readonly string[]) => `${cells.map(quote).join(',')}\n`

/** What stands in the cells of a row, each in one line. */
export const readCells = (columns: readonly CsvColumn[], row: unknown) =>
  columns.map(({ value: path }) => {
    const value = getValueUsingKey(path, row)
    return isEmpty(value) ? '' : oneLine(asText(value))
  })

/** A backtick before each value has programs take it for a text: no number loses a zero, and no formula is run. */
export const toCsv = (columns: readonly CsvColumn[], rows: readonly unknown[]) =>
  [
    line(columns.map(({ label }) => label)),
    ...rows.map((row) => line(readCells(columns, row).map((cell) => `\`${cell}`))),
  ].join('')
