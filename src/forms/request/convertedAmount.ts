import { readAmount } from '@/store/bindings'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { requestKey } from '../page/requestKey'
import type { FormRequest, ReadField } from '../page/types'

/** A field that the user reads as the amount. A label of that name may hold any words. */
const showsAmount = (field: ReadField) =>
  requestKey(field.options.name ?? '') === 'amount' && !isHidden(field) && !inputTypes[field.input_type].show

/** What a converted value comes to is the amount, unless another field among those in sight says that. */
export const convertedAmount = ({ input_type, options }: ReadField, shown: readonly ReadField[]): FormRequest =>
  input_type !== 'text-conversion' || shown.some(showsAmount)
    ? {}
    : { amount: readAmount(options.convertedValue)?.toNumber() ?? null }
