import { requestKey } from '../page/requestKey'
import { fieldToSend } from '../page/fieldToSend'
import { prefixedValue, sentValue } from '../request/buildRequest'
import type { Fields } from './fields'

/** The visible field of this name in a request. "mobile_#1" and "mobile_#2" are both sent as "mobile". */
export const findByRequestName = (fields: Fields, name: string) =>
  fieldToSend([
    ...fields.findAllVisible(name),
    ...fields.all.filter(
      ({ isVisible, options: { name: own } }) =>
        isVisible && own !== undefined && own !== name && requestKey(own) === name,
    ),
  ])

/** The value of this name as a submit sends it. */
export function requestValueOf(fields: Fields, name: string) {
  const field = findByRequestName(fields, name)
  return field && prefixedValue(field)
}

/** The value of this name as a lookup sends it: a number without its prefix. */
export function lookupValueOf(fields: Fields, name: string) {
  const field = findByRequestName(fields, name)
  return field && sentValue(field)
}
