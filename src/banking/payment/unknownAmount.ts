import { isEmpty } from '@/core/values/validators'
import { isAsked } from '@/forms/page/fieldToSend'
import { requestKey } from '@/forms/page/requestKey'
import type { ReadField, SavedData } from '@/forms/page/types'
import { fillsIn } from './formFields'

/**
 * Marks the amount as unknown if the page requires it, or another value was to fill it in, and it is missing from a field
 * that the user can't fill in. Nothing is paid until the bank has sent it.
 */
export function withUnknownAmount<Request extends SavedData>(data: Request, sentFields: readonly ReadField[]): Request {
  const isExpected = ({ options: { name = '', required } }: ReadField) =>
    required || sentFields.some((field) => fillsIn(field, name))
  const isUnknown = (field: ReadField) =>
    requestKey(field.options.name ?? '') === 'amount' && !isAsked(field) && isExpected(field)
  return isEmpty(data.amount) && sentFields.some(isUnknown) ? { ...data, amount: '-' } : data
}
