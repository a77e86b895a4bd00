import { RegexList } from '@/core/constants'

/** The part of a whole national mobile number that follows the country's prefix. */
export const subscriberNumber = (text: string) =>
  RegexList.MOBILE_NUMBER.exec(text.replace(/\D/g, '').replace(/^00(?=959)/, ''))?.[2]
