import { text } from '@/localisation/strings'
import type { FindOptions } from './inputs/row'
import { inputTypes } from './inputTypes'
import type { FieldOptions, InputType } from './types'

/** The words for the first rule that a visible field breaks; nothing if it may be sent. */
export function validateField(input_type: InputType, options: FieldOptions, find: FindOptions): string | undefined {
  const { isMissing, isAlwaysRequired, isCheckedWhenDisabled, check } = inputTypes[input_type]
  // Nobody can mend what a code has filled in, but nobody should pay a number either whose owner the bank hasn't named.
  const isUnnamed = options.isScanned && options.isValidate === false
  if (options.isDisabled && !isCheckedWhenDisabled && !isUnnamed) return undefined
  if ((options.required || isAlwaysRequired) && isMissing(options)) return text('validation.fieldRequired')
  return check?.(options, find)
}
