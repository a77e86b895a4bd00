import { isEmpty } from '@/core/values/validators'
import { isAsked } from '@/forms/page/fieldToSend'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { fillsIn, requestNamesOf } from './formFields'

/**
 * Returns the values that the previous screen adds to a payment. What the user or a lookup has filled in on this page
 * counts more, and so does a field that the user has left empty.
 */
export function callerValues(callerData: SavedData = {}, { fields, enteredNames }: FormSubmitPayload): SavedData {
  const shown = fields.filter(({ isVisible }) => isVisible)
  const isLookedUp = ({ options: { name = '', updatedValue } }: OpenField) =>
    !isEmpty(updatedValue) && shown.some((field) => fillsIn(field, name))
  const filledIn = shown.filter((field) => isAsked(field) || isLookedUp(field)).flatMap(requestNamesOf)
  const ownNames = [...enteredNames, ...filledIn]
  return Object.fromEntries(
    Object.entries(callerData).filter(([name, value]) => !isEmpty(value) && !ownNames.includes(name)),
  )
}
