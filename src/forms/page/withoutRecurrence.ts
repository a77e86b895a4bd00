import { mapFields } from './mapFields'
import type { FieldRow } from './types'

const NONE = { required: false, defaultValue: undefined, updatedValue: undefined }

/** For pages that pay: a payment is repeated only if the user says so, and nobody is asked for it. */
export const withoutRecurrence = (rows: readonly FieldRow[]) =>
  mapFields(rows, ({ input_type }) => (input_type === 'occurrence' ? NONE : {}))
