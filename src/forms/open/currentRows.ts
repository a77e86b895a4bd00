import type { OpenField } from '../page/types'
import type { Field } from './field'

type Shown = Pick<Field, 'input_type' | 'options' | 'isVisible' | 'values'>

/** All fields with their present values, including hidden ones. */
export const currentRows = (rows: readonly (readonly Shown[])[]): readonly (readonly OpenField[])[] =>
  rows.map((fieldsOfRow, row) =>
    fieldsOfRow.map(({ input_type, options, isVisible, values }, col) => ({
      input_type,
      options,
      isVisible,
      isEntered: values.user !== undefined,
      indexAt: { row, col },
    })),
  )
