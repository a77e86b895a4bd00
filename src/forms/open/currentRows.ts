import type { OpenField } from '../page/types'

type Shown = Omit<OpenField, 'indexAt'>

/** All fields with their present values, including hidden ones. */
export const currentRows = (rows: readonly (readonly Shown[])[]): readonly (readonly OpenField[])[] =>
  rows.map((fieldsOfRow, row) =>
    fieldsOfRow.map(({ input_type, options, isVisible }, col) => ({
      input_type,
      options,
      isVisible,
      indexAt: { row, col },
    })),
  )
