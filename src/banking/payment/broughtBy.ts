import { readText } from '@/core/values/readers'
import { sameValue } from '@/forms/page/choices'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { isHidden } from '@/forms/page/isHidden'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { readAmount } from '@/store/bindings'
import { isLabel, namesAsked, namesOf } from './formFields'

/** Endings of what goes along with a choice, such as "planLabel". */
const ABOUT = /(Label|Data|DisplayAmount|Description|Product|Service|Value)$/

/** The choice that a name speaks of, such as "plan" for "planLabel"; else the name itself. */
export const choiceOf = (name: string) => name.replace(ABOUT, '')

/**
 * What a caller brings along, but for what the user is asked for, and for what speaks of another value than the one that is
 * sent. `said` is what the form says in sight.
 */
export function broughtBy(data: SavedData = {}, form: FormSubmitPayload, said: SavedData): SavedData {
  const asked = namesAsked(form)
  function isOfAnother(name: string) {
    const of = choiceOf(name)
    return of !== name && (asked.includes(of) || Object.hasOwn(said, of)) && !sameValue(data[of], said[of])
  }
  const labelled = form.fields.filter((field) => field.isVisible && isLabel(field)).flatMap(namesOf)
  /** The same amount may be written otherwise. */
  function isOtherAmount(name: string) {
    const [brought, shown] = [readAmount(data[name]), readAmount(form.request[name])]
    return isAmount(name) && labelled.includes(name) && brought && shown && !brought.eq(shown)
  }
  return Object.fromEntries(
    Object.entries(data).filter(([name]) => !asked.includes(name) && !isOfAnother(name) && !isOtherAmount(name)),
  )
}

/**
 * The bank that the caller's form named. If the same choice stands in sight here, under whatever name, the user may have
 * changed it since.
 */
export function bankIn(fields: readonly OpenField[], named: unknown) {
  const choice = fields.find(
    (field) =>
      field.isVisible &&
      !isHidden(field) &&
      inputTypes[field.input_type].holds === 'choice' &&
      sameValue(field.options.defaultValue, named),
  )
  return readText(choice ? choice.options.updatedValue : named)
}
