import { parseIntVal } from '@/core/values/convert'
import { isAmount, keepText } from './inputs/text'
import { subscriberNumber } from './subscriberNumber'
import type { FieldOptions } from './types'

/** How many characters the field holds. Limits of amounts are no lengths. */
export const lengthLimit = ({ maxLength, minMaxBindFrom }: FieldOptions) =>
  maxLength === undefined || minMaxBindFrom ? undefined : parseIntVal(maxLength)

/** Phone numbers and amounts are copied from messages. */
const isCopied = ({ name, type, isAccessPhoneBook, prefixConfig }: FieldOptions) =>
  isAmount(name) || type?.trim().toLowerCase() === 'tel' || isAccessPhoneBook || prefixConfig?.enabled

/** What they may have there beyond their digits: the country's code, commas and blanks. */
const EXTRAS = 10

/** How many may be typed or pasted at once. The phone cuts off the rest, and a number cut short is another one. */
export function typingLimit(options: FieldOptions) {
  const limit = lengthLimit(options)
  return limit !== undefined && isCopied(options) ? limit + EXTRAS : limit
}

/** What is typed or pasted, as the field has room for it; nothing if there is none. */
export function fitText(options: FieldOptions, typed: string) {
  const isTooLong = keepText(typed, options).length > (lengthLimit(options) ?? Infinity)
  if (!isTooLong || !isCopied(options)) return typed
  const subscriber = subscriberNumber(typed)
  return subscriber && `09${subscriber}`
}
