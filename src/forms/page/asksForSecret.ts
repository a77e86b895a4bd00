import { inputTypes } from './inputTypes'
import { takesSecret } from './takesSecret'
import type { ReadField } from './types'

/** Whether the user types a PIN, a password or an OTP into the field. */
export const asksForSecret = (field: ReadField) =>
  inputTypes[field.input_type].isTyped &&
  takesSecret(field) &&
  field.options.type !== 'hidden' &&
  !field.options.isDisabled
