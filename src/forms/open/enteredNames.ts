import { isOn } from '../page/inputs/others'
import { inputTypes } from '../page/inputTypes'
import { requestKey } from '../page/requestKey'
import { sentNames } from '../page/sentNames'
import { changeCallsOf } from '../request/listCalls'
import { sentValue, sharedButtonKeys } from '../request/buildRequest'
import { activeValue } from './field'
import type { Field } from './field'
import { asRead } from './snapshot'
import type { ReadField } from '../page/types'

/** Whether a chosen item itself contains the values for other fields. Otherwise they come from the bank's answer. */
const fillsByItself = ({ input_type, options }: Field) =>
  inputTypes[input_type].selection === 'one' && changeCallsOf(options).length === 0

/** The value as a text to compare. A switch that was turned on and off again equals one that wasn't used. */
function comparable(field: ReadField) {
  const value = sentValue(field)
  return JSON.stringify(field.input_type === 'switch' ? isOn(value) : value, asRead)
}

/** Whether the value is the user's: typed, or filled in by an item that the user has chosen. */
function isOwn(field: Field) {
  const { values, configured, input_type, options } = field
  const from = activeValue(field)?.cause.via ?? []
  // A disabled field only shows more of the chosen item, such as an account's balance, which a payment changes.
  const isFilledIn = !options.isDisabled && from.length > 0 && from.every(fillsByItself)
  const isEntered = values.user !== undefined || (isFilledIn && from[0]?.values.user !== undefined)
  const updatedValue = values.user && values.form.length > 0 ? values.form.at(-1)?.value : configured.updatedValue
  // If a submit has only trimmed the page's default, the value isn't the user's.
  return isEntered && comparable(field) !== comparable({ input_type, options: { ...configured, updatedValue } })
}

/**
 * The names in the request whose values the user has typed or chosen, not the page or the bank. Of several buttons with
 * one name, the user has chosen the pressed one.
 */
export const enteredNames = (fields: readonly Field[]): readonly string[] => [
  ...fields
    .filter(({ isVisible }) => isVisible)
    .filter((field) => field.input_type === 'wallet-widget' || isOwn(field))
    .flatMap(sentNames)
    .map(requestKey),
  ...sharedButtonKeys(fields),
]
