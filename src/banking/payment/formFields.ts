import { isEmpty } from '@/core/values/validators'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import { sentNames } from '@/forms/page/sentNames'
import type { OpenField, ReadField } from '@/forms/page/types'

/** Whether the field is a label. It sends its text as the user reads it, such as "Ks 1,000.00". */
export const isLabel = ({ input_type }: ReadField) => inputTypes[input_type].compute !== undefined

/** The names of the fields that get the converted amount of this field. */
export const amountFieldsOf = ({ options: { hiddenFieldName = '' } }: ReadField) =>
  hiddenFieldName.split('|').map((name) => name.trim())

/** Whether the value of this field also fills in the field with the given name, such as a meter number that of its bill. */
export const fillsIn = ({ options }: ReadField, name: string) =>
  !isEmpty(options.updatedValue) &&
  [options, ...(options.onChange ?? [])]
    .flatMap(({ changeBindIn = '' }) => changeBindIn.split('|'))
    .concat(options.blurBindIn?.split('|') ?? [])
    .includes(name)

/** The names of all values that a field adds to the request, with its converted amount, which a hidden field may send. */
export function requestNamesOf(field: OpenField) {
  const amounts = [...amountFieldsOf(field), ...(field.input_type === 'text-conversion' ? ['amount'] : [])]
  const names = [...sentNames(field), ...(isEmpty(field.options.updatedValue) ? [] : amounts)]
  return [...names, ...names.map(requestKey)]
}
