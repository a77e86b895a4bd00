import { toDecimal, toFixedPoint } from '@/core/money/amounts'
import { getPrecision } from '@/store/bindings'
import type { FieldOptions } from './types'

/** The amount at the field's rate; "" without an amount, and nothing without a rate. */
export function convertedOf({ convertingValue, updatedValue }: FieldOptions) {
  const rate = toDecimal(convertingValue)
  if (!rate) return undefined
  const amount = toDecimal(updatedValue)
  return amount ? toFixedPoint(rate.times(amount), getPrecision()) : ''
}
