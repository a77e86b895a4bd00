import { expect, test } from 'vitest'
import { findSmsCode } from './smsCode'

test.each([
  ['483920 is your code. It ends in 5 minutes.', '6', '483920'],
  ['<#> Code: 4839.\nFA+9qCX9VSu', 4, '4839'],
  ['483920 is your code to send 150000 Ks', 6, '483920'],
  ['483920 Ks 150000 to 09250000002', 6, '483920'],
  ['483920 Ks.150000 to 09250000002', 6, '483920'],
  ['Your code is 483920. Ks. 150000 to 09250000002', 6, '483920'],
  ['You send 150000 Ks. 483920 is your code', 6, '483920'],
  ['You send Ks.150000. 483920 is your code', 6, '483920'],
  ['ကုဒ် ၄၈၃၉၂ဝ ဖြင့် ၁၅ဝဝဝဝ ကျပ် ပေးပို့ပါ', 6, '483920'],
  ['Thanks. 483920 is your code', 6, '483920'],
  ['483920 Ksaw Win, never share it', 6, '483920'],
  ['Code 12345678', 8, '12345678'],
  ['Old code 111111, new code 222222', 6, '222222'],
  ['A length that no code has: 4839', 5, '4839'],
  ['Your code is 483920', 4, undefined],
  ['You sent 1500.00 Ks to 09-2500-0001 on 2026-03-12', 4, undefined],
  ['You sent 1,500,000 Ks to 09250000001', 6, undefined],
  ['', undefined, undefined],
])('"%s" with a length of %s contains the OTP %s', (message, length, code) => {
  expect(findSmsCode(message, length)).toBe(code)
})
