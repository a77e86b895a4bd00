import type { FieldDescriptor, FieldOptions, FieldRow } from './types'

/** The rows, with the result of `change` merged into the options of each field. The given rows aren't changed. */
export const mapFields = (
  rows: readonly FieldRow[],
  change: (field: FieldDescriptor) => FieldOptions,
): readonly FieldRow[] =>
  rows.map(({ id, row }) => ({
    id,
    row: row.map((field) => ({ ...field, options: { ...field.options, ...change(field) } })),
  }))
