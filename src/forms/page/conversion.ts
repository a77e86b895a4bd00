import { toDecimal, toFixedPoint } from '@/core/money/amounts'
import { isEmpty } from '@/core/values/validators'
import { getPrecision } from '@/store/bindings'
import type { FieldOptions } from './types'

/** Whether an amount stands in the field that nobody can convert today. */
export const lacksRate = ({ rateStatus, updatedValue }: FieldOptions) =>
  rateStatus === 'failed' && !isEmpty(updatedValue)

/** The amount at the field's rate; "" without an amount, and nothing without a rate. */
export function convertedOf({ convertingValue, rateStatus, updatedValue }: FieldOptions) {
  if (rateStatus === 'failed') return undefined
  const rate = toDecimal(convertingValue)
  if (!rate) return undefined
  const amount = toDecimal(updatedValue)
  return amount ? toFixedPoint(rate.times(amount), getPrecision()) : ''
}
