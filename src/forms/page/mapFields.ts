import type { FieldDescriptor, FieldOptions, FieldRow } from './types'

/** The rows, with what `change` gives laid over the options of each field. The given rows stay as they are. */
export const mapFields = (
  rows: readonly FieldRow[],
  change: (field: FieldDescriptor) => FieldOptions,
): readonly FieldRow[] =>
  rows.map(({ id, row }) => ({
    id,
    row: row.map((field) => ({ ...field, options: { ...field.options, ...change(field) } })),
  }))
