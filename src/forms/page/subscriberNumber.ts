import { RegexList } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import type { FieldOptions } from './options'

/** People write "00959 …" and "+95 09 …", too. */
const plainStart = (digits: string) => digits.replace(/^00(?=95)/, '').replace(/^95(?=09)/, '')

/** The part of a whole national mobile number that follows the country's prefix. */
export const subscriberNumber = (text: string) => RegexList.MOBILE_NUMBER.exec(plainStart(text.replace(/\D/g, '')))?.[2]

/** By the digits of the prefix that a field shows. */
const leads: Readonly<Record<string, string>> = { '': '', '09': '', '959': '', '00959': '', '0': '9', '95': '9' }

/**
 * What stands in the field before the subscriber's number: nothing, but a "9" where the prefix is a mere "+95". Behind the
 * prefix of another country, no number of this one can stand.
 */
export const leadOf = ({ prefixConfig: { enabled, key = '' } = {} }: FieldOptions) =>
  readOwn(leads, enabled ? key.replace(/\D/g, '') : '')

/** What stands behind the prefix of a whole mobile number. */
export function partBehind(text: string, options: FieldOptions) {
  const [lead, number] = [leadOf(options), subscriberNumber(text)]
  return lead === undefined || number === undefined ? undefined : lead + number
}
