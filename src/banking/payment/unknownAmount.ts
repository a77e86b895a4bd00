import { isEmpty } from '@/core/values/validators'
import { isAsked } from '@/forms/page/fieldToSend'
import { requestKey } from '@/forms/page/requestKey'
import type { ReadField, SavedData } from '@/forms/page/types'

/** Whether the value of this field also fills in the field with the given name, such as a meter number that of its bill. */
const fillsIn = ({ options }: ReadField, name: string) =>
  !isEmpty(options.updatedValue) &&
  [options, ...(options.onChange ?? [])]
    .flatMap(({ changeBindIn = '' }) => changeBindIn.split('|'))
    .concat(options.blurBindIn?.split('|') ?? [])
    .includes(name)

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
