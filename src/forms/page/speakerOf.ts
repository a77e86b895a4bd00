import { isEmpty } from '@/core/values/validators'
import { inputTypes } from './inputTypes'
import { isHidden } from './isHidden'
import { sentNames } from './sentNames'
import type { ReadField } from './types'

/** What the user is asked for. Whoever leaves such a field empty means that, too. */
export const isAsked = (field: ReadField) => {
  const { isTyped, holds } = inputTypes[field.input_type]
  return !isHidden(field) && !field.options.isDisabled && (isTyped === true || holds !== undefined)
}

/** Chosen wallets stand on the sides of their field. */
const isBlank = (field: ReadField) =>
  field.input_type === 'wallet-widget'
    ? sentNames(field).length === 0
    : isEmpty(field.input_type === 'hidden' ? field.options.defaultValue : field.options.updatedValue)

/** Hidden fields and labels only say what the page knows. */
function weightOf(field: ReadField) {
  const isOfPage = isHidden(field) || inputTypes[field.input_type].show !== undefined
  if (isBlank(field)) return isAsked(field) ? 2 : 0
  return isOfPage ? 1 : 3
}

/**
 * Of several fields of one name that count, the one that speaks: the last in which the user reads a value. So a corrected
 * number never gives way to a hidden one, nor stands beside the name of another payee.
 */
export function speakerOf<Field extends ReadField>(fields: readonly Field[]): Field | undefined {
  if (fields.length < 2) return fields[0]
  const most = Math.max(...fields.map(weightOf))
  return fields.findLast((field) => weightOf(field) === most)
}
