import { readText } from '@/core/values/readers'
import { sameValue } from '@/forms/page/choices'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { isHidden } from '@/forms/page/isHidden'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { readAmount } from '@/store/bindings'
import { isLabel, editableNames, requestNamesOf } from './formFields'

/** Endings of what goes along with a choice, such as "planLabel". */
const DESCRIBING_ENDING = /(Label|Data|DisplayAmount|Description|Product|Service|Value)$/

/** The choice that a name speaks of, such as "plan" for "planLabel"; else the name itself. */
export const describedName = (name: string) => name.replace(DESCRIBING_ENDING, '')

/**
 * What a caller brings along, but for what the user is asked for, and for what speaks of another value than the one that is
 * sent. `said` is what the form says in sight.
 */
export function callerValues(data: SavedData = {}, form: FormSubmitPayload, formValues: SavedData): SavedData {
  const editable = editableNames(form)
  function describesOtherValue(name: string) {
    const described = describedName(name)
    return (
      described !== name &&
      (editable.includes(described) || Object.hasOwn(formValues, described)) &&
      !sameValue(data[described], formValues[described])
    )
  }
  const labelNames = form.fields.filter((field) => field.isVisible && isLabel(field)).flatMap(requestNamesOf)
  /** The same amount may be written otherwise. */
  function isOtherAmount(name: string) {
    const [given, shown] = [readAmount(data[name]), readAmount(form.request[name])]
    return isAmount(name) && labelNames.includes(name) && given && shown && !given.eq(shown)
  }
  return Object.fromEntries(
    Object.entries(data).filter(
      ([name]) => !editable.includes(name) && !describesOtherValue(name) && !isOtherAmount(name),
    ),
  )
}

/**
 * The bank that the caller's form named. If the same choice stands in sight here, under whatever name, the user may have
 * changed it since.
 */
export function selectedBank(fields: readonly OpenField[], bankName: unknown) {
  const choice = fields.find(
    (field) =>
      field.isVisible &&
      !isHidden(field) &&
      inputTypes[field.input_type].holds === 'choice' &&
      sameValue(field.options.defaultValue, bankName),
  )
  return readText(choice ? choice.options.updatedValue : bankName)
}
