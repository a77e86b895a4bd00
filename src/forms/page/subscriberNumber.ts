import { RegexList } from '@/core/constants'
import type { FieldOptions } from './options'
import { lengthLimit } from './textLength'

/** Some users write "00959 …" or "+95 09 …". */
const plainStart = (digits: string) => digits.replace(/^00(?=95)/, '').replace(/^95(?=09)/, '')

/** The part of a whole national mobile number after its prefix. */
export const subscriberNumber = (text: string) =>
  RegexList.MOBILE_NUMBER.exec(plainStart(text.replace(/[^\d\p{L}]/gu, '')))?.[2]

/** The bank's names for the field of a mobile number. */
export const isMobile = (name = '') => name === 'mobile' || name === 'username'

/** Whether the field is for a mobile number. Others with the keyboard for numbers may be for a bill or an account. */
export const isForMobile = ({ name, isAccessPhoneBook }: FieldOptions) => isMobile(name) || isAccessPhoneBook === true

/** The digits of the field's prefix: "959" for "+959", none for "Ks". */
export const prefixDigits = ({ prefixConfig: { enabled, key = '' } = {} }: FieldOptions) =>
  enabled ? key.replace(/\D/g, '') : ''

/** The rest of a whole phone number after the field's prefix. Undefined if the number doesn't begin with that prefix. */
export function partBehind(text: string, options: FieldOptions) {
  const start = prefixDigits(options)
  // "250 000 002" loses its gaps.
  const number = subscriberNumber(text) ?? (text.includes('+') ? undefined : subscriberNumber(start + text))
  // "To" or a flag before a mobile number contains none of its digits.
  if (start === '') return options.prefixConfig?.enabled && isForMobile(options) ? number : undefined
  // A number that is too long by just the prefix has it already. With a prefix of one digit, that could be a slip.
  const isWhole = start.length > 1 && /^\d+$/.test(text) && text.length === start.length + (lengthLimit(options) ?? 0)
  const international = isWhole || /^\+[\d\s().\p{Pd}]+$/u.test(text) ? text.replace(/\D/g, '') : ''
  const forms = number ? ['959', '09', '00959'].map((lead) => lead + number) : [international]
  return forms.find((form) => form.startsWith(start) && form !== start)?.slice(start.length)
}
