import { isEmpty } from '@/core/values/validators'
import { isAsked } from '@/forms/page/fieldToSend'
import { requestKey } from '@/forms/page/requestKey'
import type { OpenField, ReadField, SavedData } from '@/forms/page/types'
import { fieldsToSend } from '@/forms/request/fieldsToSend'
import { amountFieldsOf, fillsIn } from './formFields'

/** Stands in place of an amount that the bank hasn't sent, also in labels. */
const UNKNOWN = '-'

/**
 * Whether nobody knows the amount, so that nothing may be paid: two numbers aren't one. Each other value, such as "FULL", is
 * the bank's matter.
 */
export const isUnknownAmount = (amount: unknown) =>
  amount === UNKNOWN || (typeof amount === 'string' && /^[\d.,]+(\s+[\d.,]+)+$/.test(amount))

/** Whether a link of this field, such as "Check the bill", fills in the field with the given name. */
const isFilledByLink = ({ options }: ReadField, name: string) =>
  [options, options.link]
    .flatMap(({ isExternalLink: call } = {}) => (call?.enabled && call.responseBindIn) || [])
    .some(({ field = '' }) => field.split('|').includes(name))

/**
 * Marks an empty `amount` as unknown if the user can't fill it in, but the page requires it, or the bank or another field has
 * to fill it in. `fields` are all of the page: a link isn't sent, but may fill in the amount.
 */
export function withUnknownAmount<Request extends SavedData>(data: Request, fields: readonly OpenField[]): Request {
  const sentFields = fieldsToSend(fields)
  const isExpected = ({ options: { name = '', required, responseBindFrom } }: ReadField) =>
    required ||
    responseBindFrom !== undefined ||
    sentFields.some((field) => fillsIn(field, name) || amountFieldsOf(field).includes(name)) ||
    fields.some((field) => field.isVisible && isFilledByLink(field, name))
  const isUnknown = (field: ReadField) =>
    requestKey(field.options.name ?? '') === 'amount' && !isAsked(field) && isExpected(field)
  return isEmpty(data.amount) && sentFields.some(isUnknown) ? { ...data, amount: UNKNOWN } : data
}
