import { isEmpty } from '@/core/values/validators'
import { inputTypes } from './inputTypes'
import { isHidden } from './isHidden'
import { sentNames } from './sentNames'
import type { ReadField } from './types'

/** Whether the user is asked for this field. If it is empty, that is the user's answer, too. */
export const isAsked = (field: ReadField) => {
  const { isTyped, selection } = inputTypes[field.input_type]
  return !isHidden(field) && !field.options.isDisabled && (isTyped === true || selection !== undefined)
}

/** A wallet field has its chosen wallets on its sides. */
const isBlank = (field: ReadField) =>
  field.input_type === 'wallet-widget'
    ? sentNames(field).length === 0
    : isEmpty(field.input_type === 'hidden' ? field.options.defaultValue : field.options.updatedValue)

/** Hidden fields and labels only hold values of the page. */
function weightOf(field: ReadField) {
  const isOfPage = isHidden(field) || inputTypes[field.input_type].compute !== undefined
  if (isBlank(field)) return isAsked(field) ? 2 : 0
  return isOfPage ? 1 : 3
}

/**
 * Of several fields with one name, the one whose value is sent: the last one in which the user sees a value. So a
 * hidden number never replaces a corrected one, and never stands beside the name of another payee.
 */
export function fieldToSend<Field extends ReadField>(fields: readonly Field[]): Field | undefined {
  if (fields.length < 2) return fields[0]
  const most = Math.max(...fields.map(weightOf))
  return fields.findLast((field) => weightOf(field) === most)
}
