import { asText } from '@/core/values/convert'
import { plainDigits } from '@/core/text/plainDigits'
import { isEmpty } from '@/core/values/validators'
import { leadOf, partBehind, subscriberNumber } from './subscriberNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './options'

/** Of a subscriber's number, and of one with "09" before it. With the country's code it is longer by one. */
const [LONGEST, LONGEST_AT_HOME] = [9, 11]

/** How people begin a mobile number. */
const START = /^(?:(?:\+|00)?959|09)/

/** The bank's names for the field of a mobile number. */
export const isMobile = (name = '') => name === 'mobile' || name === 'username'

/** "toMobile" and "customer_mobile_no", too, but no automobile. */
const isNamedMobile = ({ name = '' }: FieldOptions) =>
  /(?:^[Mm]|_[Mm]|M)obile(?:_?[Nn]o|_?[Nn]umber)?$|(?:^|_)MOBILE(?:_?NO|_?NUMBER)?$/.test(name)

const wantsMobile = (options: FieldOptions) =>
  isMobile(options.name) ||
  isNamedMobile(options) ||
  options.isAccessPhoneBook === true ||
  options.prefixConfig?.enabled === true

/** Those with the keyboard for numbers may hold any other number, too. */
export const mayHoldMobile = (options: FieldOptions) => wantsMobile(options) || options.type === 'tel'

/** Whether digits are typed there. Burmese ones count as well. */
export const holdsDigits = (options: FieldOptions) =>
  mayHoldMobile(options) ||
  options.name === 'transactionPin' ||
  options.type === 'number' ||
  /^(?:numeric|number-pad|phone-pad)$/.test(options.keyboardType ?? '')

/** Behind "+959" or "09" people may still begin with the "9". */
const repeatsNine = ({ prefixConfig: { enabled, key } = {} }: FieldOptions) => enabled === true && key?.endsWith('9')

const limitOf = (options: FieldOptions) => lengthLimit(options) ?? Infinity

/** Whether the field holds the subscriber's part alone. */
const isBehindPrefix = (options: FieldOptions) =>
  options.prefixConfig?.enabled &&
  options.prefixConfig.key !== undefined &&
  (options.prefixConfig.bindInRequest || limitOf(options) < LONGEST_AT_HOME)

/** Whoever puts a missing digit into a whole number, and then takes out the wrong one, hasn't begun anew with a "9". */
function isCorrected(text: string, { updatedValue }: FieldOptions) {
  const last = asText(updatedValue ?? '')
  const isWhole = last.startsWith('9') && subscriberNumber(`09${last}`) !== undefined
  return isWhole && text.length === last.length + 1 && !text.startsWith(last)
}

/** The subscriber's part of a whole number. */
function wholeNumber(text: string, options: FieldOptions) {
  // Whoever writes a "+" writes the whole number.
  if (text.includes('+')) return subscriberNumber(text)
  const missing = leadOf(options) === '9' ? '0' : '09'
  const alone = options.prefixConfig?.enabled ? subscriberNumber(missing + text) : undefined
  // What is shorter may be another number, half typed.
  const isLong = text.replace(/\D/g, '').length >= LONGEST
  const mayRepeat = isLong && repeatsNine(options) && !isCorrected(text, options)
  return subscriberNumber(text) ?? alone ?? (mayRepeat ? subscriberNumber(`0${text}`) : undefined)
}

/** A number in mere digits, as short as the field may hold it: behind its prefix, or else with "09". */
function shortNumber(text: string, options: FieldOptions) {
  const lead = leadOf(options)
  if (/\p{L}/u.test(text) || lead === undefined) return text
  const digits = text.replace(/[^\d+]/g, '')
  const rest = wholeNumber(digits, options) ?? digits.replace(START, '')
  if (rest === digits || rest.length > LONGEST) return digits
  return (isBehindPrefix(options) ? lead : '09') + rest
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

/**
 * The number of a contact, in digits. With a "+" before them, a landline such as "+95 53 23456" stays one: behind "+959",
 * its digits alone would be the mobile number of a stranger. An extension stays, too, to be refused.
 */
export function contactNumber(kept: string, options: FieldOptions) {
  const text = plainDigits(kept)
  const digits = text.replace(/\D/g, '')
  if (digits === '') return undefined
  if (/[^\d\s+()./\p{Pd}]/u.test(text)) return text
  const isMobileHere = partBehind(text, options) !== undefined
  return !isMobileHere && /^(?:\D*\+|00|95)/.test(text) ? `+${digits.replace(/^00/, '')}` : digits
}

/** The country's other numbers. */
const LANDLINE = /^(?:(?:\+|00)95|0)(?![09])/

/** What may stand behind a prefix. Other countries have numbers that begin with 0 there. */
const partOf = (lead: string | undefined) => (lead === undefined ? /^\d+$/ : lead === '' ? /^[1-9]\d*$/ : /^9\d*$/)

/** Whether a text may stand where a mobile number is asked for. Who pays somebody by their user name types words, too. */
export function mayBeMobile(text: string, options: FieldOptions) {
  if (isEmpty(text) || !wantsMobile(options)) return true
  const isUserName = /user/i.test(options.name ?? '')
  if (isUserName && /\p{L}/u.test(text)) return true
  const number = text.replace(/[\s\p{Pd}]/gu, '')
  if (isBehindPrefix(options)) return partOf(leadOf(options)).test(number)
  return isUserName || (/^\+?\d+$/.test(number) && !(isNamedMobile(options) && LANDLINE.test(number)))
}
