/** Numbers of the country's mobile operators, without the prefix. */
const subscriberNumbers = [
  '2[0-4]\\d{5}',
  '(?:2[56]|4[0245]|8[89])\\d{7}',
  '(?:4[1379]|73|91)\\d{6}',
  '5[0-6]\\d{5}',
  '8[3-7]\\d{5}',
  '(?:878|740)\\d{6}',
  '7[5-9]\\d{7}',
  '9[4-8]\\d{7}',
  '6[5-9]\\d{7}',
  '3[0-3]\\d{6}',
  '34[069]\\d{6}',
  '36\\d{6}',
]

export const RegexList = {
  /** A whole national mobile number. Its groups are the prefix and the subscriber's number. */
  MOBILE_NUMBER: new RegExp(`^(09|\\+?959)(${subscriberNumbers.join('|')})$`),
}
