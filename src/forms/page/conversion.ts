import { parseDecimal, toFixedPoint } from '@/core/values/decimal'
import { isEmpty } from '@/core/values/validators'
import { getPrecision, readAmount } from '@/store/bindings'
import type { FieldOptions } from './types'

/** Whether the field has an amount, but no exchange rate for today. */
export const lacksRate = ({ rateStatus, updatedValue }: FieldOptions) =>
  rateStatus === 'failed' && !isEmpty(updatedValue)

/** The amount at the field's rate. "" without an amount, `undefined` without a rate. */
export function convertedOf({ convertingValue, rateStatus, updatedValue }: FieldOptions) {
  const rate = rateStatus === 'failed' ? undefined : parseDecimal(convertingValue)
  if (!rate) return undefined
  const amount = readAmount(updatedValue)
  return amount ? toFixedPoint(amount.times(rate), getPrecision()) : ''
}
