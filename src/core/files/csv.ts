import { oneLine } from '../text/oneLine'
import { getValueUsingKey } from '../values/paths'

/** `value` is a path into each row. */
export type CsvColumn = Readonly<{ label: string; value: string }>

/** Quotes cells with ";" or a tab, too: some programs split there, and would run the rest as a formula. */
const quote = (cell: string) => (/[",;\t\r\n]/.test(cell) ? `"${cell.replaceAll('"', '""')}"` : cell)
const line = (cells: readonly string[]) => `${cells.map(quote).join(',')}\n`

/** Writes a value as the user reads it, such as a name in their language. */
type Write = (value: unknown) => string

/** The texts of a row's cells, each as one line. */
export const readCells = (columns: readonly CsvColumn[], row: unknown, write: Write) =>
  columns.map(({ value: path }) => oneLine(write(getValueUsingKey(path, row))))

/** The backtick makes programs read each value as text, so that no number loses a zero, and no formula runs. */
export const toCsv = (columns: readonly CsvColumn[], rows: readonly unknown[], write: Write) =>
  [
    line(columns.map(({ label }) => label)),
    ...rows.map((row) => line(readCells(columns, row, write).map((cell) => `\`${cell}`))),
  ].join('')
