import { readNumber, toFixedPoint } from '@/core/values/decimal'
import { getPrecision, readAmount } from '@/store/bindings'
import type { FieldOptions } from './types'

/** The amount at the field's rate; "" without an amount, and nothing without a rate. */
export function convertedOf({ convertingValue, updatedValue }: FieldOptions) {
  const rate = readNumber(convertingValue)
  if (!rate) return undefined
  const amount = readAmount(updatedValue)
  return amount ? toFixedPoint(amount.times(rate), getPrecision()) : ''
}
