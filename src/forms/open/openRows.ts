import type { OpenField } from '../page/types'
import type { Engine } from './engine'

/** All fields as they stand now, also those out of sight. */
export const openRows = ({ fields }: Pick<Engine, 'fields'>): readonly (readonly OpenField[])[] =>
  fields.rows.map((fieldsOfRow, row) =>
    fieldsOfRow.map(({ input_type, options, isShown }, col) => ({
      input_type,
      options,
      isShown,
      indexAt: { row, col },
    })),
  )
