import { isEmpty } from '@/core/values/validators'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import type { OpenField } from '@/forms/page/types'
import { convertedAmount } from '@/forms/request/convertedAmount'
import { isLabel, targetsOf } from './formFields'

/** Whether a count on the page has put the price of all pieces into the amount, maybe by way of another currency. */
export function isPriceOfAll(fields: readonly OpenField[]) {
  const sent = fields.filter(({ isShown }) => isShown)
  const isPriced = (field: OpenField, passed: readonly OpenField[] = []): boolean =>
    requestKey(field.options.name ?? '') === 'amount' ||
    convertedAmount(field, sent).amount !== undefined ||
    sent.some(
      (target) =>
        !passed.includes(target) &&
        targetsOf(field).includes(target.options.name ?? '') &&
        isPriced(target, [...passed, target]),
    )
  return sent.some((field) => field.input_type === 'quantity' && isPriced(field, [field]))
}

/**
 * Amounts that cost nothing more: what a label says, what is paid as another amount to which it comes, and what else the page
 * sends of a chosen amount, such as its label.
 */
export const notAdded = (fields: readonly OpenField[]) =>
  fields
    .filter(({ isShown }) => isShown)
    .flatMap((field) => {
      const { name = '', hiddenFieldName, convertedValue } = field.options
      const key = requestKey(name)
      const isConverted =
        field.input_type === 'text-conversion' || (hiddenFieldName !== undefined && !isEmpty(convertedValue))
      if (isLabel(field) || isConverted) return [key]
      const said = isAmount(key) ? inputTypes[field.input_type].entries?.(field.options, key) : undefined
      return Object.keys(said ?? {}).filter((one) => one !== key)
    })
