import { RegexList } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import type { FieldOptions } from './options'

/** Some users write "00959 …" or "+95 09 …". */
const plainStart = (digits: string) => digits.replace(/^00(?=95)/, '').replace(/^95(?=09)/, '')

/** The part of a whole national mobile number after the country's prefix. */
export const subscriberNumber = (text: string) => RegexList.MOBILE_NUMBER.exec(plainStart(text.replace(/\D/g, '')))?.[2]

/** The bank's names for the field of a mobile number. */
export const isMobile = (name = '') => name === 'mobile' || name === 'username'

/** Also "toMobile" and "customer_mobile_no", but not "automobile". */
export const isNamedMobile = ({ name = '' }: FieldOptions) =>
  /(?:^[Mm]|_[Mm]|M)obile(?:_?[Nn]o|_?[Nn]umber)?$|(?:^|_)MOBILE(?:_?NO|_?NUMBER)?$/.test(name)

/** Whether the field is for a mobile number, whatever its prefix is. */
export const isForMobile = (options: FieldOptions) =>
  isMobile(options.name) || isNamedMobile(options) || options.isAccessPhoneBook === true

/** Whether the field's prefix begins a phone number, such as "+95". "Ks", "REF-" and "12/" don't. */
export const hasPhonePrefix = ({ prefixConfig: { enabled, key = '' } = {} }: FieldOptions) =>
  enabled === true && /\+\d|^[^\p{L}/]*\d[^\p{L}/]*$/u.test(key)

/** The missing start of the subscriber's part, by the digits of the field's prefix. */
const leads: Readonly<Record<string, string>> = { '09': '', '959': '', '00959': '', '0': '9', '95': '9' }

/**
 * The text that is missing between the field's prefix and the subscriber's number: nothing, or "9" if the prefix is
 * only "+95". Behind the prefix of another country, or one that belongs to no phone number, numbers of this country aren't
 * possible: that of a bill may begin like one, and has to stay whole.
 */
export function leadOf(options: FieldOptions) {
  const { enabled, key } = options.prefixConfig ?? {}
  if (!enabled || key === undefined) return ''
  if (hasPhonePrefix(options)) return readOwn(leads, key.replace(/\D/g, ''))
  // A flag, "MM" or "To" before a mobile number contains none of its digits.
  return isForMobile(options) && !/\d/.test(key) ? '' : undefined
}

/** The part of a whole mobile number after the prefix. */
export function partBehind(text: string, options: FieldOptions) {
  const [lead, number] = [leadOf(options), subscriberNumber(text)]
  return lead === undefined || number === undefined ? undefined : lead + number
}
