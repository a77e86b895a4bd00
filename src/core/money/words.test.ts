/*
 * Checks amounts in words, first with the English functions alone and then through `amountToWord`
 * in several languages.
 */
import { expect, test } from 'vitest'
import { readAmount } from './amount'
import { amountToWord, intToEnglish, loadWords, toEnglishWithDecimal } from './words'

// 1e12 is divided by the largest size, a billion, and the quotient 1000 is spelled in front of it.
test.each<[number | string, string]>([
  [0, ''],
  [-5, ''],
  [15, 'Fifteen'],
  [20, 'Twenty'],
  [45, 'Forty Five'],
  [100, 'One Hundred'],
  ['1234567', 'One Million Two Hundred Thirty Four Thousand Five Hundred Sixty Seven'],
  [1e12, 'One Thousand Billion'],
  [Infinity, ''],
])('%j in English is %j', (value, words) => {
  expect(intToEnglish(value)).toBe(words)
})

// A whole part of 0 has no word, which leaves the space at the start of ' and Fifty cents'.
test.each([
  ['12.05', 'Twelve and Five cents'],
  ['12.00', 'Twelve'],
  ['12', 'Twelve'],
  ['0.50', ' and Fifty cents'],
  ['-12.05', ''],
])('%j with cents is %j', (amount, words) => {
  expect(toEnglishWithDecimal(amount)).toBe(words)
})

// The precision of 2 turns 1,234.5 into "1234.50", hence fifty cents and not five.
test.each<[number | string, string, string]>([
  ['1,234.5', 'en', 'One Thousand Two Hundred Thirty Four and Fifty cents'],
  [0, 'en', ''],
  [34, 'fr', 'Trente Quatre'],
  [70, 'fr', 'Soixante Dix'],
  [250000, 'mm', 'နှစ်သိန်းငါးသောင်း'],
  [250000, 'my', 'နှစ်သိန်းငါးသောင်း'],
  [12, 'sw', ''],
  [12, 'shn', ''],
  [12, '', ''],
])('amountToWord(%j) in %j is %j', async (value, language, words) => {
  // Words other than English must be loaded first; a language without any still resolves and gives
  // "".
  await loadWords(language)
  expect(amountToWord(readAmount(value, [])!, language, 2)).toBe(words)
})
