import { isAsked } from '@/forms/page/fieldToSend'
import type { FieldDescriptor, SavedData } from '@/forms/page/types'
import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { filledByBank } from './filledByBank'
import type { PaymentPage } from './types'

/**
 * Whether the page needs data that a message has brought, such as the number of a loan. Messages can't fill fields that the
 * user can't correct, nor change the page's own request, so the user would pay for "-".
 */
export function lacksGiven(
  { page_field_configuration, onLoadAPICall }: Pick<PaymentPage, 'page_field_configuration' | 'onLoadAPICall'>,
  given: SavedData | undefined,
) {
  if (!given) return false
  const records = [given, ...Object.values(given), getValueUsingKey('request.data', given)].filter(isRecord)
  const data = Object.assign({}, ...records) as SavedData
  const isGiven = ({ options: { name = '', responseBindFrom } }: FieldDescriptor) =>
    !isEmpty(readOwn(data, name)) || !isEmpty(getValueUsingKey(responseBindFrom, data))
  const fields = page_field_configuration.flatMap(({ row }) => row)
  const isFilledByBank = filledByBank(fields, isGiven)
  return (
    fields.some(
      (field) => isGiven(field) && isEmpty(field.options.defaultValue) && !isAsked(field) && !isFilledByBank(field),
    ) || onLoadAPICall?.request?.some(({ value }) => !isEmpty(getValueUsingKey(readText(value), data))) === true
  )
}
