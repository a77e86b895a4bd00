import { readAmount } from '@/store/bindings'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { requestKey } from '../page/requestKey'
import type { FormRequest, ReadField } from '../page/types'

/** A field that the user reads as the amount. A label of that name may hold any words. */
const showsAmount = (field: ReadField) =>
  requestKey(field.options.name ?? '') === 'amount' && !isHidden(field) && !inputTypes[field.input_type].show

/**
 * What a converted value comes to is the amount, unless another field among those in sight says that. So 10 dollars in a field
 * called "amount" are paid as 21,000 Ks, which stand beside them.
 */
export function convertedAmount(field: ReadField, shown: readonly ReadField[]): FormRequest {
  if (field.input_type !== 'text-conversion' || shown.some((one) => one !== field && showsAmount(one))) return {}
  const amount = readAmount(field.options.convertedValue)?.toNumber()
  return amount === undefined && showsAmount(field) ? {} : { amount: amount ?? null }
}
