import { readAmount } from '@/store/bindings'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { requestKey } from '../page/requestKey'
import type { FormRequest, ReadField } from '../page/types'

/** A field that shows the amount to the user. A label of that name can hold any text. */
const showsAmount = (field: ReadField) =>
  requestKey(field.options.name ?? '') === 'amount' && !isHidden(field) && !inputTypes[field.input_type].compute

/**
 * The converted value is the amount, unless another visible field is the amount. So 10 dollars in a field called
 * "amount" are paid as the 21,000 Ks that stand next to them.
 */
export function convertedAmount(field: ReadField, shown: readonly ReadField[]): FormRequest {
  if (field.input_type !== 'text-conversion' || shown.some((one) => one !== field && showsAmount(one))) return {}
  const amount = readAmount(field.options.convertedValue)?.toNumber()
  return amount === undefined && showsAmount(field) ? {} : { amount: amount ?? null }
}
