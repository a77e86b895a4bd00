import { asText } from '@/core/values/convert'
import { plainDigits } from '@/core/text/plainDigits'
import { subscriberNumber } from './subscriberNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './types'

/** Of a subscriber's number, and of one with "09" before it. With the country's code it is longer by one. */
const [LONGEST, LONGEST_AT_HOME] = [9, 11]

/** How people begin a mobile number. */
const START = /^(?:(?:\+|00)?959|09)/

/** The bank's names for the field of a mobile number. */
export const isMobile = (name = '') => name === 'mobile' || name === 'username'

const wantsMobile = ({ name, isAccessPhoneBook, prefixConfig }: FieldOptions) =>
  isMobile(name) || isAccessPhoneBook === true || prefixConfig?.enabled === true

/** Those with the keyboard for numbers may hold any other number, too. */
export const mayHoldMobile = (options: FieldOptions) => wantsMobile(options) || options.type === 'tel'

/** Behind "+959" or "09" people may still begin with the "9". */
const repeatsNine = ({ prefixConfig: { enabled, key } = {} }: FieldOptions) => enabled === true && key?.endsWith('9')

const limitOf = (options: FieldOptions) => lengthLimit(options) ?? Infinity

/** Whether the field holds the subscriber's part alone. */
const isBehindPrefix = (options: FieldOptions) =>
  options.prefixConfig?.enabled && (options.prefixConfig.bindInRequest || limitOf(options) < LONGEST_AT_HOME)

/** Whoever puts a missing digit into a whole number, and then takes out the wrong one, hasn't begun anew with a "9". */
function isCorrected(text: string, { updatedValue }: FieldOptions) {
  const last = asText(updatedValue ?? '')
  const isWhole = last.startsWith('9') && subscriberNumber(`09${last}`) !== undefined
  return isWhole && text.length === last.length + 1 && !text.startsWith(last)
}

/** The subscriber's part of a whole number. */
function wholeNumber(text: string, options: FieldOptions) {
  const alone = options.prefixConfig?.enabled && !text.includes('+') ? subscriberNumber(`09${text}`) : undefined
  // What is shorter may be another number, half typed.
  const isLong = text.replace(/\D/g, '').length >= LONGEST
  const mayRepeat = isLong && repeatsNine(options) && !isCorrected(text, options)
  return subscriberNumber(text) ?? alone ?? (mayRepeat ? subscriberNumber(`0${text}`) : undefined)
}

/** A number in mere digits, as short as the field may hold it: behind its prefix, or else with "09". */
function shortNumber(text: string, options: FieldOptions) {
  if (/\p{L}/u.test(text)) return text
  const digits = text.replace(/[^\d+]/g, '')
  const rest = wholeNumber(digits, options) ?? digits.replace(START, '')
  if (rest === digits || rest.length > LONGEST) return digits
  return (isBehindPrefix(options) ? '' : '09') + rest
}

/**
 * A phone number, as far as it is typed. The length of a field counts neither the country's prefix nor blanks and
 * hyphens, so they go where they don't fit. What is still too long stays, to be refused: cut short, it would be somebody
 * else's number.
 */
export function fitNumber(typed: string, options: FieldOptions) {
  const text = plainDigits(typed)
  const limit = limitOf(options)
  const short = shortNumber(text, options)
  const isWhole = wholeNumber(text, options) !== undefined
  // The number of a meter may begin so, too.
  const isMeant = wantsMobile(options) || !text.startsWith('9')
  if (text.length > limit && short.length <= limit) return isMeant || isWhole ? short : text
  const isShort = limit <= LONGEST_AT_HOME || isBehindPrefix(options)
  return isMeant && isShort && isWhole ? short : text
}

/** Whether the text may be a whole number, and not one whose prefix has taken up the room of its last digits. */
export const isFinished = (text: string, options: FieldOptions) =>
  text === shortNumber(text, options) && !(repeatsNine(options) && text.startsWith('9'))
