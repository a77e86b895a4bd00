import { isEmpty } from '@/core/values/validators'
import { inputTypes } from '@/forms/page/inputTypes'
import { requestKey } from '@/forms/page/requestKey'
import { sentNames } from '@/forms/page/sentNames'
import { isAsked } from '@/forms/page/fieldToSend'
import type { FormSubmitPayload, OpenField, ReadField, SavedData } from '@/forms/page/types'

/** It sends what it says, and as it says it: "Ks 1,000.00", or a number behind stars. */
export const isLabel = ({ input_type }: ReadField) => inputTypes[input_type].show !== undefined

/** The fields that get the amount to which a value comes. */
export const targetsOf = ({ options: { hiddenFieldName = '' } }: ReadField) =>
  hiddenFieldName.split('|').map((name) => name.trim())

/** The names of all that a field says: also of the amount that its value comes to, which may stand in a hidden field. */
export function namesOf(field: OpenField) {
  const amounts = [...targetsOf(field), ...(field.input_type === 'text-conversion' ? ['amount'] : [])]
  const names = [...sentNames(field), ...(isEmpty(field.options.updatedValue) ? [] : amounts)]
  return [...names, ...names.map(requestKey)]
}

export const namesAsked = ({ fields }: FormSubmitPayload): readonly string[] =>
  fields.filter((field) => field.isVisible && isAsked(field)).map(({ options }) => requestKey(options.name ?? ''))

/** What the form sends, without that which only these fields say. */
export function readWithout(
  isLeftOut: (field: OpenField) => boolean,
  { request, fields }: FormSubmitPayload,
): SavedData {
  const sent = fields.filter(({ isVisible }) => isVisible)
  const kept = sent.filter((field) => !isLeftOut(field)).flatMap(namesOf)
  const leftOut = sent.filter(isLeftOut).flatMap(namesOf)
  return Object.fromEntries(Object.entries(request).filter(([name]) => kept.includes(name) || !leftOut.includes(name)))
}
