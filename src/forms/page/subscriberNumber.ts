import { RegexList } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import type { FieldOptions } from './options'

/** Some users write "00959 …" or "+95 09 …". */
const plainStart = (digits: string) => digits.replace(/^00(?=95)/, '').replace(/^95(?=09)/, '')

/** The part of a whole national mobile number after the country's prefix. */
export const subscriberNumber = (text: string) => RegexList.MOBILE_NUMBER.exec(plainStart(text.replace(/\D/g, '')))?.[2]

/** The missing start of the subscriber's part, by the digits of the field's prefix. */
const leads: Readonly<Record<string, string>> = { '': '', '09': '', '959': '', '00959': '', '0': '9', '95': '9' }

/**
 * The text that is missing between the field's prefix and the subscriber's number: nothing, or "9" if the prefix is
 * only "+95". With the prefix of another country, numbers of this one aren't possible.
 */
export const leadOf = ({ prefixConfig: { enabled, key = '' } = {} }: FieldOptions) =>
  readOwn(leads, enabled ? key.replace(/\D/g, '') : '')

/** The part of a whole mobile number after the prefix. */
export function partBehind(text: string, options: FieldOptions) {
  const [lead, number] = [leadOf(options), subscriberNumber(text)]
  return lead === undefined || number === undefined ? undefined : lead + number
}
