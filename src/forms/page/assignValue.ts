import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { isRecord, parseArray } from '@/core/values/objects'
import { findChoice, NO_CHOICE } from './choices'
import { inputTypes } from './inputTypes'
import type { FieldOptions, InputType } from './types'

/** A text box holds a text; a list of names reads "A + B". */
const textOf = (value: unknown) =>
  Array.isArray(value)
    ? value.map((item) => asText(item ?? '')).join(' + ')
    : isRecord(value)
      ? ''
      : asText(value ?? '')

/** What a field takes over from elsewhere, as its value and its default. Of a list, the item of that value is chosen. */
export function assignValue(input_type: InputType, { options: items }: FieldOptions, given: unknown): FieldOptions {
  const { holds, isTyped, keep = (same) => same } = inputTypes[input_type]
  if (holds === 'choice') {
    const selectedValue = findChoice(items, given) ?? NO_CHOICE
    const value = selectedValue.value ?? (Array.isArray(given) ? '' : (given ?? ''))
    return { defaultValue: value, updatedValue: value, selectedValue }
  }
  const value = holds === 'choices' ? (isEmpty(given) ? [] : parseArray(given)) : isTyped ? textOf(given) : keep(given)
  return { defaultValue: value, updatedValue: value }
}
