import { parseArray } from '@/core/values/objects'
import { findChoice, NO_CHOICE } from './choices'
import { dynamicFilter } from './dynamicFilter'
import { inputTypes } from './inputTypes'
import type { FieldOptions, InputType } from './types'

/** Whether the loaded list has the value, or each of several values. */
export const isListed = ({ options = [], filter }: FieldOptions, value: unknown) =>
  parseArray(value).every((one) => findChoice(dynamicFilter(options, filter), one) !== undefined)

/**
 * Sets the value of a field, whether it comes from the page, an earlier payment, the user, another field or an answer.
 * In a field with a list, this chooses the item of that value.
 */
export function assignValue(input_type: InputType, options: FieldOptions, given: unknown): FieldOptions {
  const { selection, keepsUnlisted, normalize = (same) => same } = inputTypes[input_type]
  if (selection !== 'one') {
    const value = normalize(given, options)
    return { defaultValue: value, updatedValue: value }
  }
  const item = findChoice(dynamicFilter(options.options ?? [], options.filter), given)
  const value = item?.value ?? (typeof given === 'object' ? '' : (given ?? ''))
  const isKept = item !== undefined || (keepsUnlisted && options.status !== 'ready')
  return { defaultValue: value, updatedValue: isKept ? value : '', selectedValue: item ?? NO_CHOICE }
}
