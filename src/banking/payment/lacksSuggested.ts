import { isAsked } from '@/forms/page/fieldToSend'
import type { FieldDescriptor, SavedData } from '@/forms/page/types'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { filledByBank } from './filledByBank'
import type { PaymentPage } from './types'

/**
 * Whether a message has a value for a field that it can't fill, since the user couldn't correct it, such as the number of a
 * loan. The user would pay for "-".
 */
export function lacksSuggested(
  { page_field_configuration }: Pick<PaymentPage, 'page_field_configuration'>,
  suggested: SavedData | undefined,
) {
  const fields = page_field_configuration.flatMap(({ row }) => row)
  const isGiven = ({ options: { name = '' } }: FieldDescriptor) => !isEmpty(readOwn(suggested, name))
  const isFilledByBank = filledByBank(fields, isGiven)
  return fields.some(
    (field) => isGiven(field) && isEmpty(field.options.defaultValue) && !isAsked(field) && !isFilledByBank(field),
  )
}
