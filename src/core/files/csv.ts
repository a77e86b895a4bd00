import { oneLine } from '../text/oneLine'
import { getValueUsingKey } from '../values/paths'

/** `value` is a path into each row. */
export type CsvColumn = Readonly<{ label: string; value: string }>

/** Some programs part cells at ";" or a tab, and would take the rest of a cell for a formula. */
const quote = (cell: string) => (/[",;\t\r\n]/.test(cell) ? `"${cell.replaceAll('"', '""')}"` : cell)
const line = (cells: readonly string[]) => `${cells.map(quote).join(',')}\n`

/** Writes a value as the user reads it, such as a name in their language. */
type Write = (value: unknown) => string

/** What stands in the cells of a row, each in one line. */
export const readCells = (columns: readonly CsvColumn[], row: unknown, write: Write) =>
  columns.map(({ value: path }) => oneLine(write(getValueUsingKey(path, row))))

/** A backtick before each value has programs take it for a text: no number loses a zero, and no formula is run. */
export const toCsv = (columns: readonly CsvColumn[], rows: readonly unknown[], write: Write) =>
  [
    line(columns.map(({ label }) => label)),
    ...rows.map((row) => line(readCells(columns, row, write).map((cell) => `\`${cell}`))),
  ].join('')
