import { isEmpty } from '@/core/values/validators'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import type { ReadField } from '@/forms/page/types'
import { convertedAmount } from '@/forms/request/convertedAmount'
import { isLabel, targetsOf } from './formFields'

/** Whether a count on the page has put the price of all pieces into the amount, maybe by way of another currency. */
export function isPriceOfAll(said: readonly ReadField[]) {
  const isPriced = (field: ReadField, passed: readonly ReadField[] = []): boolean =>
    requestKey(field.options.name ?? '') === 'amount' ||
    convertedAmount(field, said).amount !== undefined ||
    said.some(
      (target) =>
        !passed.includes(target) &&
        targetsOf(field).includes(target.options.name ?? '') &&
        isPriced(target, [...passed, target]),
    )
  return said.some((field) => field.input_type === 'quantity' && isPriced(field, [field]))
}

/**
 * Amounts that cost nothing more: what a label says, what is paid as another amount to which it comes, and what else the page
 * sends of a chosen amount, such as its label.
 */
export const notAdded = (said: readonly ReadField[]) =>
  said.flatMap((field) => {
    const { name = '', hiddenFieldName, convertedValue } = field.options
    const key = requestKey(name)
    const isConverted =
      field.input_type === 'text-conversion' || (hiddenFieldName !== undefined && !isEmpty(convertedValue))
    if (isLabel(field) || isConverted) return [key]
    const entries = isAmount(key) ? inputTypes[field.input_type].entries?.(field.options, key) : undefined
    return Object.keys(entries ?? {}).filter((one) => one !== key)
  })
