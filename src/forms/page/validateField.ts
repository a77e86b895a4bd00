import { text } from '@/localisation/strings'
import type { FindOptions } from './inputs/row'
import { inputTypes } from './inputTypes'
import type { FieldOptions, InputType } from './types'

/** The words for the first rule that a visible field breaks; nothing if it may be sent. */
export function validateField(input_type: InputType, options: FieldOptions, find: FindOptions): string | undefined {
  const { isMissing, isAlwaysRequired, isCheckedWhenDisabled, check } = inputTypes[input_type]
  if (options.isDisabled && !isCheckedWhenDisabled) return undefined
  if ((options.required || isAlwaysRequired) && isMissing?.(options)) return text('validation.fieldRequired')
  return check?.(options, find)
}
