import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import { placeValue } from '@/forms/page/placeValue'
import type { FieldDescriptor, PageConfiguration, SavedData } from '@/forms/page/types'
import { askedValue } from '../payment/amounts'
import { showsValue } from '../payment/fillPage'
import { toldByBank } from '../payment/toldByBank'
import type { FlowLayout } from './layout'

/** Where in a message a path of the flow leads. */
const placeOf = (path = '') => /(?:previousData|notificationData)\.(.+)$/.exec(path)?.[1]

/**
 * Anybody may have written the message that has opened a flow. Once the flow has begun, only those parts of it count by
 * which the bank was asked about the payment. Who is paid, and how much, stands in the bank's answer.
 */
export function keepLookupKeys(notice: SavedData, { onLoadAPICall, steps }: FlowLayout): SavedData {
  const fields = steps.flatMap(({ page }) => page.page_field_configuration.flatMap(({ row }) => row))
  const sourceOf = (name: string) => fields.find(({ options }) => options.name === name)?.options.responseBindFrom
  const paths = (onLoadAPICall?.request ?? []).map(({ value }) => asText(value ?? ''))
  const places = paths.map((path) => placeOf(path) ?? placeOf(sourceOf(path)))
  return places.reduce<SavedData>(
    (known, place) => (place ? placeValue(known, place, getValueUsingKey(place, notice)) : known),
    {},
  )
}

/** The rest of it only fills empty fields that show what they send. */
export function fillVisible(page: PageConfiguration, notice: SavedData = {}): PageConfiguration {
  const valueFor = ({ options }: FieldDescriptor) =>
    askedValue(options.name ?? '', getValueUsingKey(placeOf(options.responseBindFrom), notice))
  const isMeant = (field: FieldDescriptor) =>
    !isEmpty(valueFor(field)) && isEmpty(field.options.updatedValue) && showsValue(field)
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const isTold = toldByBank(fields, isMeant)
  const change = (field: FieldDescriptor) =>
    isMeant(field) && !isTold(field)
      ? { ...assignValue(field.input_type, field.options, valueFor(field)), isScanned: true }
      : {}
  return { ...page, page_field_configuration: mapFields(page.page_field_configuration, change) }
}
