import { parseDecimal } from '@/core/values/decimal'
import { asText } from '@/core/values/convert'
import { wordsOf } from '@/localisation/localised'
import { readCharge } from '@/store/bindings'
import type { FieldOptions } from '../options'
import { neverMissing } from './checks'
import type { InputRow } from './row'

/** `undefined` if the value isn't a whole number. */
const wholeOf = (value: unknown) => (/^\d+$/.test(asText(value).trim()) ? Number(value) : undefined)

export const countLimits = ({ quantity: { minQuantity, maxQuantity } = {} }: FieldOptions) => ({
  min: wholeOf(minQuantity) ?? 1,
  max: wholeOf(maxQuantity) ?? 100,
})

/** A quantity, and its price. */
export const quantityInput: InputRow = {
  isMissing: neverMissing,
  configure: (options) => ({
    ...options,
    defaultValue: options.defaultValue ?? 1,
    hiddenFieldName: options.responseBindIn,
  }),
  normalize(value, options) {
    const { min, max } = countLimits(options)
    return String(Math.max(min, Math.min(max, wholeOf(value) ?? 1)))
  },
  /** With as many decimals as needed. A price that can't be read is shown unchanged. */
  convert({ amount, updatedValue }) {
    const [price, count] = [readCharge(amount?.defaultValue), parseDecimal(updatedValue)]
    return price && count ? price.times(count).toFixed() : wordsOf(amount?.defaultValue)
  },
}
