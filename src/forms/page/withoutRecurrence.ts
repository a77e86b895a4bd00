import { mapFields } from './mapFields'
import type { FieldRow } from './types'

const NONE = { required: false, defaultValue: undefined, updatedValue: undefined }

/** For pages that pay: a payment is repeated only if the user chooses that, so the field isn't required. */
export const withoutRecurrence = (rows: readonly FieldRow[]) =>
  mapFields(rows, ({ input_type }) => (input_type === 'occurrence' ? NONE : {}))
