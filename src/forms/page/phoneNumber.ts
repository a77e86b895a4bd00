import { asText } from '@/core/values/convert'
import { plainDigits } from '@/core/text/plainDigits'
import { isEmpty } from '@/core/values/validators'
import { hasPhonePrefix, isForMobile, isNamedMobile, leadOf, partBehind, subscriberNumber } from './subscriberNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './options'

/** Lengths of a subscriber's number without and with "09". With the country's code, it has one more digit. */
const [LONGEST, LONGEST_AT_HOME] = [9, 11]

/** The beginnings of a mobile number. */
const START = /^(?:(?:\+|00)?959|09)/

const wantsMobile = (options: FieldOptions) => isForMobile(options) || hasPhonePrefix(options)

/** Fields with the keyboard for numbers can also hold other numbers. */
export const mayHoldMobile = (options: FieldOptions) => wantsMobile(options) || options.type === 'tel'

/** Whether the user types digits there. Burmese digits count, too. */
export const holdsDigits = (options: FieldOptions) =>
  mayHoldMobile(options) ||
  options.name === 'transactionPin' ||
  options.type === 'number' ||
  /^(?:numeric|number-pad|phone-pad)$/.test(options.keyboardType ?? '')

/** After "+959" or "09", some users type the "9" again. */
const repeatsNine = ({ prefixConfig: { enabled, key } = {} }: FieldOptions) => enabled === true && key?.endsWith('9')

const limitOf = (options: FieldOptions) => lengthLimit(options) ?? Infinity

/** Whether the field has only the subscriber's part. */
const isBehindPrefix = (options: FieldOptions) =>
  options.prefixConfig?.enabled &&
  options.prefixConfig.key !== undefined &&
  (options.prefixConfig.bindInRequest || limitOf(options) < LONGEST_AT_HOME)

/** A user who corrects a whole number by adding a digit and removing another hasn't typed a new "9" before it. */
function isCorrected(text: string, { updatedValue }: FieldOptions) {
  const last = asText(updatedValue ?? '')
  const isWhole = last.startsWith('9') && subscriberNumber(`09${last}`) !== undefined
  return isWhole && text.length === last.length + 1 && !text.startsWith(last)
}

/** The subscriber's part of a whole number. */
function wholeNumber(text: string, options: FieldOptions) {
  // A "+" means that the user writes the whole number.
  if (text.includes('+')) return subscriberNumber(text)
  const missing = leadOf(options) === '9' ? '0' : '09'
  const alone = options.prefixConfig?.enabled ? subscriberNumber(missing + text) : undefined
  // A shorter text can be another number that isn't finished.
  const isLong = text.replace(/\D/g, '').length >= LONGEST
  const mayRepeat = isLong && repeatsNine(options) && !isCorrected(text, options)
  return subscriberNumber(text) ?? alone ?? (mayRepeat ? subscriberNumber(`0${text}`) : undefined)
}

/** Only the digits of a number, in the shortest form for the field: without its prefix, or else with "09". */
function shortNumber(text: string, options: FieldOptions) {
  const lead = leadOf(options)
  if (/\p{L}/u.test(text) || lead === undefined) return text
  const digits = text.replace(/[^\d+]/g, '')
  const rest = wholeNumber(digits, options) ?? digits.replace(START, '')
  if (rest === digits || rest.length > LONGEST) return digits
  return (isBehindPrefix(options) ? lead : '09') + rest
}

/**
 * Formats a phone number while the user types it. The field's length doesn't count the country's prefix, spaces and
 * hyphens, so they are removed if the number is too long. A number that is still too long is kept, and gives an error:
 * cut short, it would be the number of another person.
 */
export function fitNumber(typed: string, options: FieldOptions) {
  const text = plainDigits(typed)
  const limit = limitOf(options)
  const short = shortNumber(text, options)
  const isWhole = wholeNumber(text, options) !== undefined
  // The number of a meter may begin like this, too.
  const isMeant = wantsMobile(options) || !text.startsWith('9')
  if (text.length > limit && short.length <= limit) return isMeant || isWhole ? short : text
  const isShort = limit <= LONGEST_AT_HOME || isBehindPrefix(options)
  return isMeant && isShort && isWhole ? short : text
}

/** Whether the text can be a whole number, and its prefix hasn't pushed out the last digits. */
export const isFinished = (text: string, options: FieldOptions) =>
  text === shortNumber(text, options) && !(repeatsNine(options) && text.startsWith('9'))

/**
 * The number of a contact, in digits. A landline such as "+95 53 23456" keeps its "+": after "+959", its digits alone
 * would be the mobile number of a stranger. An extension is kept, too, and gives an error.
 */
export function contactNumber(kept: string, options: FieldOptions) {
  const text = plainDigits(kept)
  const digits = text.replace(/\D/g, '')
  if (digits === '') return undefined
  if (/[^\d\s+()./\p{Pd}]/u.test(text)) return text
  const isMobileHere = partBehind(text, options) !== undefined
  return !isMobileHere && /^(?:\D*\+|00|95)/.test(text) ? `+${digits.replace(/^00/, '')}` : digits
}

/** Numbers of this country that aren't mobile numbers. */
const LANDLINE = /^(?:(?:\+|00)95|0)(?![09])/

/** The allowed text after a prefix. In other countries, numbers can begin with 0 there. */
const partOf = (lead: string | undefined) => (lead === undefined ? /^\d+$/ : lead === '' ? /^[1-9]\d*$/ : /^9\d*$/)

/** Whether a field for a mobile number accepts the text. Fields for a user name also accept letters. */
export function mayBeMobile(text: string, options: FieldOptions) {
  if (isEmpty(text) || !wantsMobile(options)) return true
  const isUserName = /user/i.test(options.name ?? '')
  if (isUserName && /\p{L}/u.test(text)) return true
  const number = text.replace(/[\s\p{Pd}]/gu, '')
  if (isBehindPrefix(options)) return partOf(leadOf(options)).test(number)
  return isUserName || (/^\+?\d+$/.test(number) && !(isNamedMobile(options) && LANDLINE.test(number)))
}
