import { plainDigits } from '@/core/text/plainDigits'
import { isForMobile, partBehind, prefixDigits, subscriberNumber } from './subscriberNumber'
import { lengthLimit } from './textLength'
import type { FieldOptions } from './options'

/** Whether the user types digits there. Burmese digits count, too. */
export const holdsDigits = (options: FieldOptions) =>
  isForMobile(options) ||
  // Some banks write "toMobileNo", or the beginning of the number before the field, without a type for numbers.
  /mobile_?(no|number)?$/i.test(options.name ?? '') ||
  /^\+?\d+$/.test(options.prefixConfig?.enabled ? (options.prefixConfig.key ?? '') : '') ||
  options.name === 'transactionPin' ||
  /^(?:number|tel)$/.test(options.type ?? '') ||
  /^(?:numeric|number-pad|phone-pad)$/.test(options.keyboardType ?? '')

/** Whether the request has the field's prefix, with its digits, before the number. */
const sendsPrefix = (options: FieldOptions) =>
  options.prefixConfig?.bindInRequest === true && prefixDigits(options) !== ''

/** Bills and cards show long numbers in groups: "1234 5678", "1234-5678". */
export const withoutGaps = (digits: string) => digits.replace(/(?<=\d)[\s\p{Pd}]+(?=\d)/gu, '')

/**
 * Writes a number that is too long for its field in a shorter way: "+95 9 250 000 002" as "09250000002". No digit is
 * cut off, since the rest would be the number of another person. If nothing fits, the text stays, and gives an error.
 */
export function fitNumber(text: string, options: FieldOptions) {
  const limit = lengthLimit(options) ?? Infinity
  if (text.length <= limit) return text
  const isMobileNumber = (isForMobile(options) || text.startsWith('+')) && !sendsPrefix(options)
  const number = isMobileNumber ? subscriberNumber(text) : undefined
  const shorter = [withoutGaps(text), number && `09${number}`, partBehind(text, options)]
  return shorter.find((one) => one !== undefined && one.length <= limit) ?? text
}

/** The number of a contact, without a name or an extension. */
export function contactNumber(kept: string, options: FieldOptions) {
  const [text = ''] = /[\d+(][\d\s+()./\p{Pd}]*/u.exec(plainDigits(kept)) ?? []
  const digits = text.replace(/\D/g, '')
  if (digits === '') return undefined
  const start = prefixDigits(options)
  // Behind "+959", the digits of the landline "+95 53 23456" would be the mobile number of a stranger.
  const isStranger = start !== '' && digits.startsWith('95') && subscriberNumber(start + digits) !== undefined
  const isWhole = sendsPrefix(options) && /^\D*(?:\+|00)/.test(text)
  return isStranger || isWhole ? `+${digits.replace(/^00/, '')}` : digits
}

/** Whether the number has a "+" of its own behind the field's prefix, so that it would become another number. */
export const repeatsPrefix = (text: string, options: FieldOptions) => text.includes('+') && sendsPrefix(options)
