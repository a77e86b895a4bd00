import { isEmpty } from '@/core/values/validators'
import { inputTypes } from './inputTypes'
import { isHidden } from './isHidden'
import type { ReadField } from './types'

/** What the user is asked for. Whoever leaves such a field empty means that, too. */
export const isAsked = (field: ReadField) => {
  const { isTyped, holds } = inputTypes[field.input_type]
  return !isHidden(field) && !field.options.isDisabled && (isTyped === true || holds !== undefined)
}

/** Hidden fields and labels only say what the page knows. */
function weightOf(field: ReadField) {
  const { input_type, options } = field
  const isOfPage = isHidden(field) || inputTypes[input_type].show !== undefined
  if (isEmpty(input_type === 'hidden' ? options.defaultValue : options.updatedValue)) return isAsked(field) ? 2 : 0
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
