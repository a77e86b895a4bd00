import { text } from '@/localisation/strings'
import type { FindOptions } from './inputs/row'
import { inputTypes } from './inputTypes'
import type { FieldOptions, InputType } from './types'

/** The error of the first rule that a visible field breaks, or `undefined`. */
export function validateField(input_type: InputType, options: FieldOptions, find: FindOptions): string | undefined {
  const { isMissing, isAlwaysRequired, isCheckedWhenDisabled, check } = inputTypes[input_type]
  // The user can't change a value from a QR code, but mustn't pay a number whose owner the bank hasn't named, either.
  const isUnnamed = options.isScanned && options.isValidate === false
  if (options.isDisabled && !isCheckedWhenDisabled && !isUnnamed) return undefined
  if ((options.required || isAlwaysRequired) && isMissing(options)) return text('validation.fieldRequired')
  return check?.(options, find)
}
