import { isOn } from '../page/inputs/others'
import { inputTypes } from '../page/inputTypes'
import { requestKey } from '../page/requestKey'
import { sentNames } from '../page/sentNames'
import { changeCallsOf } from '../request/listCalls'
import { sentValue } from '../request/buildRequest'
import { activeValue } from './field'
import type { Field } from './field'
import { asRead } from './snapshot'
import type { ReadField } from '../page/types'

/** Whether a picked item says by itself what it brings into other fields. What the bank answers to it is the bank's word. */
const saysAll = ({ input_type, options }: Field) =>
  inputTypes[input_type].holds === 'choice' && changeCallsOf(options).length === 0

/** A switch that was turned on and off again, or a tick that was taken back, says no more than an untouched one. */
function valueRead(field: ReadField) {
  const value = sentValue(field)
  return JSON.stringify(field.input_type === 'switch' ? isOn(value) : value, asRead)
}

/** Whether the user has given the value: by typing it, or by picking something that brings it along. */
function isOwn(field: Field) {
  const { values, configured, input_type } = field
  const from = activeValue(field)?.cause.via ?? []
  const isGiven =
    values.user !== undefined || (from.length > 0 && from.every(saysAll) && from[0]?.values.user !== undefined)
  const updatedValue = values.user && values.form.length > 0 ? values.form.at(-1)?.value : configured.updatedValue
  // A submit that only trims what the page has brought gives nothing.
  return isGiven && valueRead(field) !== valueRead({ input_type, options: { ...configured, updatedValue } })
}

/** The names under which a page sends what the user has typed or chosen, and not what the page or the bank has filled in. */
export const ownNames = (fields: readonly Field[]): readonly string[] =>
  fields
    .filter(({ isVisible }) => isVisible)
    .filter((field) => field.input_type === 'wallet-widget' || isOwn(field))
    .flatMap(sentNames)
    .map(requestKey)
