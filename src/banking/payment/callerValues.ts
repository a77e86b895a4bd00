import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { sameValue } from '@/forms/page/choices'
import { isAmount } from '@/forms/page/inputs/text'
import { inputTypes } from '@/forms/page/inputTypes'
import { isHidden } from '@/forms/page/isHidden'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, OpenField, SavedData } from '@/forms/page/types'
import { readAmount } from '@/store/bindings'
import { editableNames, fillsIn, isLabel, requestNamesOf } from './formFields'

/** With these endings, a name describes another value: "planLabel" describes "plan". */
const DESCRIBING_ENDING = /(Label|Data|DisplayAmount|Description|Product|Service|Value)$/

/** The name of the value that another one describes, such as "plan" for "planLabel". Other names stay as they are. */
export const describedName = (name: string) => name.replace(DESCRIBING_ENDING, '')

/**
 * Returns the values that the previous screen adds to a payment. Leaves out those that the user can edit in the form,
 * those that describe an old value, such as the name of another payee, and empty ones that the form has. `formValues` are the
 * form's visible values.
 */
export function callerValues(callerData: SavedData = {}, form: FormSubmitPayload, formValues: SavedData): SavedData {
  const editable = editableNames(form)
  function describesOtherValue(name: string) {
    const described = describedName(name)
    return (
      described !== name &&
      (editable.includes(described) || Object.hasOwn(formValues, described)) &&
      !sameValue(callerData[described], formValues[described])
    )
  }
  /** Whether the form has a value. A label without one sends "-". */
  const isInForm = (name: string) => !isEmpty(form.request[name]) && form.request[name] !== '-'
  /**
   * Whether the form looks up this value for another number than that of the previous screen, such as the bill of a meter.
   * If the previous screen has no number, its value counts unless the lookup has found one. The lookup may fill in a field
   * that fills in the next one.
   */
  function isOfOtherNumber(target: string, isFound = isInForm(target), passed: readonly OpenField[] = []): boolean {
    return form.fields.some((field) => {
      const { name = '' } = field.options
      if (!field.isVisible || passed.includes(field) || !fillsIn(field, target)) return false
      const key = requestKey(name)
      const isComparable = isFound || !isEmpty(callerData[key])
      const isChanged = form.enteredNames.includes(key) && !sameValue(callerData[key], formValues[key])
      return (isComparable && isChanged) || isOfOtherNumber(name, isFound, [...passed, field])
    })
  }
  const labelNames = form.fields.filter((field) => field.isVisible && isLabel(field)).flatMap(requestNamesOf)
  /** Whether a label shows a different amount. "500" and "500.00" are the same. */
  function isOtherAmount(name: string) {
    const [given, shown] = [readAmount(callerData[name]), readAmount(form.request[name])]
    return isAmount(name) && labelNames.includes(name) && given && shown && !given.eq(shown)
  }
  return Object.fromEntries(
    Object.entries(callerData).filter(
      ([name]) =>
        !(isEmpty(callerData[name]) && isInForm(name)) &&
        !editable.includes(name) &&
        !describesOtherValue(name) &&
        !isOfOtherNumber(name) &&
        !isOtherAmount(name),
    ),
  )
}

/**
 * Returns the bank that the user has selected: on the previous screen (`bankName`), or later in a visible field of this
 * form that had the same bank as its default. That field may have any name.
 */
export function selectedBank(fields: readonly OpenField[], bankName: unknown) {
  const choice = fields.find(
    (field) =>
      field.isVisible &&
      !isHidden(field) &&
      inputTypes[field.input_type].selection === 'one' &&
      sameValue(field.options.defaultValue, bankName),
  )
  return readText(choice ? choice.options.updatedValue : bankName)
}
