import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import { placeValue } from '@/forms/page/placeValue'
import type { FieldDescriptor, PageConfiguration, SavedData } from '@/forms/page/types'
import { readUntrustedValue } from '../payment/amounts'
import { showsValue } from '../payment/fillPage'
import { filledByBank } from '../payment/filledByBank'
import type { FlowLayout } from './layout'

/** The part of a flow's path that is read in the message, if it is read there. */
const pathInMessage = (path = '') => /(?:previousData|notificationData)\.(.+)$/.exec(path)?.[1]

/**
 * Keeps only the values of a message that the flow's first call sends to the bank to look up the payment. The message
 * may be false, so payee and amount have to come from the bank's answer.
 */
export function keepLookupKeys(message: SavedData, { onLoadAPICall, steps }: FlowLayout): SavedData {
  const fields = steps.flatMap(({ page }) => page.page_field_configuration.flatMap(({ row }) => row))
  const sourceOf = (name: string) => fields.find(({ options }) => options.name === name)?.options.responseBindFrom
  const paths = (onLoadAPICall?.request ?? []).map(({ value }) => asText(value ?? ''))
  const messagePaths = paths.map((path) => pathInMessage(path) ?? pathInMessage(sourceOf(path)))
  return messagePaths.reduce<SavedData>(
    (kept, path) => (path ? placeValue(kept, path, getValueUsingKey(path, message)) : kept),
    {},
  )
}

/**
 * Whether a service needs values of the message that it doesn't ask the bank about. Without them, the user would see no payee
 * and no amount. Only fields that the user can check may have them from the message.
 */
export function lacksLookup({ onLoadAPICall, steps }: FlowLayout) {
  const fieldsOf = ({ page }: FlowLayout['steps'][number]) => page.page_field_configuration.flatMap(({ row }) => row)
  const others = steps.flatMap((step) => [
    step.preCheckValidate,
    ...fieldsOf(step).filter((field) => !showsValue(field)),
  ])
  return !onLoadAPICall && /\b(?:previousData|notificationData)\./.test(JSON.stringify(others))
}

/** Fills values of the message into empty fields, but only where the user sees what is sent. */
export function fillVisible(page: PageConfiguration, message: SavedData = {}): PageConfiguration {
  const valueFor = ({ options }: FieldDescriptor) =>
    readUntrustedValue(options.name ?? '', getValueUsingKey(pathInMessage(options.responseBindFrom), message))
  const isFillable = (field: FieldDescriptor) =>
    !isEmpty(valueFor(field)) && isEmpty(field.options.updatedValue) && showsValue(field)
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const isFilledByBank = filledByBank(fields, isFillable)
  const change = (field: FieldDescriptor) =>
    isFillable(field) && !isFilledByBank(field)
      ? { ...assignValue(field.input_type, field.options, valueFor(field)), isScanned: true }
      : {}
  return { ...page, page_field_configuration: mapFields(page.page_field_configuration, change) }
}
