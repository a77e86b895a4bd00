import { isEmpty } from '@/core/values/validators'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { isHidden } from '@/forms/page/isHidden'
import { requestKey } from '@/forms/page/requestKey'
import type { ReadField } from '@/forms/page/types'
import { convertedAmount } from '@/forms/request/convertedAmount'
import { isLabel, amountFieldsOf } from './formFields'

/** Whether the amount is already the price of all pieces: a quantity field has filled it in, perhaps after a conversion. */
export function isQuantityIncluded(sentFields: readonly ReadField[]) {
  const leadsToAmount = (field: ReadField, passed: readonly ReadField[] = []): boolean =>
    requestKey(field.options.name ?? '') === 'amount' ||
    convertedAmount(field, sentFields).amount !== undefined ||
    sentFields.some(
      (target) =>
        !passed.includes(target) &&
        amountFieldsOf(field).includes(target.options.name ?? '') &&
        leadsToAmount(target, [...passed, target]),
    )
  return sentFields.some((field) => field.input_type === 'quantity' && leadsToAmount(field, [field]))
}

/** The names under which the catalogue of vouchers passes a price, without and with its fee. */
const PRICES = ['ProductAmount', 'ProductAmountWithFee']

/** The names of fields that repeat the price of a voucher: the page may show it without and with its fee. */
function repeatedPrices(sentFields: readonly ReadField[]) {
  const keyOf = ({ options }: ReadField) => requestKey(options.name ?? '')
  const prices = sentFields.filter(({ options }) => PRICES.includes(options.responseBindFrom ?? ''))
  const paid =
    prices.find((field) => keyOf(field) === 'amount') ?? prices.find((field) => !isHidden(field) && !isLabel(field))
  return prices.filter((field) => field !== paid).map(keyOf)
}

/**
 * The names of amounts that don't add to the total: those of labels, those that are converted into another amount,
 * cashback, a price that is shown twice, and values that are sent with a chosen amount, such as its label.
 */
export const amountsNotAdded = (sentFields: readonly ReadField[]) => [
  ...repeatedPrices(sentFields),
  ...sentFields.flatMap((field) => {
    const { name = '', hiddenFieldName, convertedValue } = field.options
    const key = requestKey(name)
    const isConverted =
      field.input_type === 'text-conversion' || (hiddenFieldName !== undefined && !isEmpty(convertedValue))
    if (isLabel(field) || isConverted || field.input_type === 'checkbox_cashback') return [key]
    const entries = isAmount(key) ? inputTypes[field.input_type].entries?.(field.options, key) : undefined
    return Object.keys(entries ?? {}).filter((one) => one !== key)
  }),
]
