import { isEmpty } from '@/core/values/validators'
import { isAsked } from '@/forms/page/fieldToSend'
import { requestKey } from '@/forms/page/requestKey'
import type { ReadField, SavedData } from '@/forms/page/types'
import { amountFieldsOf, fillsIn } from './formFields'

/** Stands in place of an amount that the bank hasn't sent, also in labels. */
const UNKNOWN = '-'

/** Whether nobody knows the amount, so that nothing may be paid. Each other value, such as "FULL", is the bank's matter. */
export const isUnknownAmount = (amount: unknown) => amount === UNKNOWN

/**
 * Marks an empty `amount` as unknown if the user can't fill it in, but the page requires it, or the bank or another field has
 * to fill it in.
 */
export function withUnknownAmount<Request extends SavedData>(data: Request, sentFields: readonly ReadField[]): Request {
  const isExpected = ({ options: { name = '', required, responseBindFrom } }: ReadField) =>
    required ||
    responseBindFrom !== undefined ||
    sentFields.some((field) => fillsIn(field, name) || amountFieldsOf(field).includes(name))
  const isUnknown = (field: ReadField) =>
    requestKey(field.options.name ?? '') === 'amount' && !isAsked(field) && isExpected(field)
  return isEmpty(data.amount) && sentFields.some(isUnknown) ? { ...data, amount: UNKNOWN } : data
}
