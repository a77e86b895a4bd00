import { asText } from '@/core/values/convert'
import { isEmpty, validRegex, validRegexArray } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { sameValue } from '../choices'
import type { FieldOptions } from '../options'
import type { FindOptions } from './row'

/** For a type that always has a value, or that the user doesn't fill in: `required` has no effect there. */
export const neverMissing = () => false
export const isBlank = ({ updatedValue }: FieldOptions) => isEmpty(updatedValue)
export const isBlankOrNoneTicked = ({ updatedValue }: FieldOptions) =>
  isEmpty(updatedValue) || (Array.isArray(updatedValue) && updatedValue.length === 0)

const invalidName = ({ name = '' }: FieldOptions) => `${text('common.pleaseEnterValid')} ${name}`

/** The page's own error text for an invalid value. */
export const invalidText = (options: FieldOptions) => options.validationMsg ?? invalidName(options)

/** The value as it is sent and checked: a phone number with its prefix. Lists and records have none. */
export function prefixed({ updatedValue, prefixConfig: { enabled, bindInRequest, key } = {} }: FieldOptions) {
  const isNumber = !isEmpty(updatedValue) && typeof updatedValue !== 'object'
  const hasPrefix = enabled && bindInRequest && key !== undefined && isNumber
  return hasPrefix ? key + asText(updatedValue) : updatedValue
}

export function checkPattern(options: FieldOptions, value = prefixed(options)) {
  const { regex } = options
  if (regex === undefined) return undefined
  if (typeof regex === 'string') return validRegex(asText(value ?? ''), regex) ? undefined : invalidText(options)
  const { test, validationMessage } = validRegexArray(asText(value ?? ''), regex, invalidName(options))
  return test ? undefined : validationMessage || invalidText(options)
}

/** Compares a repeated password, or a new one that must differ from the old one. */
export function checkComparison(options: FieldOptions, find: FindOptions) {
  const { isCompare, isMatch = false, compareWith, compareWithMessage, regex } = options
  if (!isCompare || typeof compareWith !== 'string' || (!isMatch && regex === undefined)) return undefined
  const other = find(compareWith)
  if (!other || sameValue(prefixed(options), prefixed(other)) === isMatch) return undefined
  return compareWithMessage ?? text('validation.passwordMatch')
}
