import { parseIntVal } from '@/core/values/convert'
import { subscriberNumber } from './subscriberNumber'
import type { FieldOptions } from './types'

/** How many characters the field holds. Limits of amounts are no lengths. */
export const longestText = ({ maxLength, minMaxBindFrom }: FieldOptions) =>
  maxLength === undefined || minMaxBindFrom ? undefined : parseIntVal(maxLength)

const takesPhoneNumber = ({ type, isAccessPhoneBook, prefixConfig }: FieldOptions) =>
  type?.trim().toLowerCase() === 'tel' || isAccessPhoneBook || prefixConfig?.enabled

/** What a copied number may have beyond its digits: the country's code, and blanks. */
const EXTRAS = 10

/** How many may be typed or pasted at once. The phone cuts off the rest, and a number cut short is another one. */
export function longestTyped(options: FieldOptions) {
  const longest = longestText(options)
  return longest !== undefined && takesPhoneNumber(options) ? longest + EXTRAS : longest
}

/** A phone number as the field has room for it; nothing if there is none. */
export function fitText(options: FieldOptions, typed: string) {
  const isTooLong = typed.length > (longestText(options) ?? Infinity)
  if (!isTooLong || !takesPhoneNumber(options)) return typed
  const subscriber = subscriberNumber(typed)
  return subscriber && `09${subscriber}`
}
