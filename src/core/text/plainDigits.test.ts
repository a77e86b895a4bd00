import { expect, test } from 'vitest'
import { plainDigits } from './plainDigits'

test.each([
  ['ဝ၉၂၅ဝဝဝဝဝဝ၂', '09250000002'],
  ['+၉၅ ၉ ၂၅ဝ ဝဝဝ ဝဝ၂', '+95 9 250 000 002'],
  ['၅,ဝဝဝကျပ်', '5,000ကျပ်'],
  ['ဝ.၅', '0.5'],
  // Words that start with the letter, or consist of it.
  ['ဝဝ', 'ဝဝ'],
  ['၂ ဝါး', '2 ဝါး'],
  ['၃ဝင်း', '3ဝင်း'],
  ['မောင်ဝင်း ၂', 'မောင်ဝင်း 2'],
])('%s is %s', (typed, expected) => {
  expect(plainDigits(typed)).toBe(expected)
})
