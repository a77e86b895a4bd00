import { expect, test } from 'vitest'
import { findText, strings, text } from './strings'

const BACK = 'နောက်သို့'
/** Digits in the account of each merchant of the bank itself. */
const BIN = 'common.mmqr.RIBinNumber'
/** In Burmese, this comes after the name. */
const FROM = 'common.redPacketPacketFrom'
const SORRY = 'Sorry, something went wrong. Please try again'

test.each([
  ['a language without a table has English texts', 'fr', {}, 'common.ok', 'OK'],
  ["the server's English comes first", 'fr', { en: { 'common.ok': 'Okay' } }, 'common.ok', 'Okay'],
  ['a phone says "my"', 'my', {}, 'lbl.back', BACK],
  ['the bank says "mm"', 'my', { en: { 'lbl.back': 'E' }, mm: { 'lbl.back': 'B' } }, 'lbl.back', 'B'],
  ['a key that the server table lacks', 'mm', { mm: {}, en: { 'lbl.back': 'E' } }, 'lbl.back', BACK],
  ['a setting that is only in the English table', 'mm', { mm: {}, en: { [BIN]: '123456' } }, BIN, '123456'],
  ['a text that the bank has left blank', 'mm', { mm: { 'lbl.back': ' ' }, en: { 'lbl.back': 'E' } }, 'lbl.back', BACK],
  ['a part that is blank on purpose', 'mm', { en: { [FROM]: 'From' } }, FROM, ''],
  ['a key that only the server has', 'mm', { en: { 'locale.en': 'English' } }, 'locale.en', 'English'],
  ['an error with its own text', 'en', {}, 'error.message.-120074', 'OTP validation failed'],
  [
    'an error without a translation',
    'fr',
    { fr: { 'error.message.-120074': '' } },
    'error.message.-120074',
    'OTP validation failed',
  ],
  ['an error in a range of codes', 'en', {}, 'error.message.-20032', SORRY],
  [
    'an error with only the general text in its language',
    'mm',
    { mm: { 'error.message.serverError2': 'B' } },
    'error.message.-20032',
    'B',
  ],
  ['an unknown error', 'en', {}, 'error.message.1006', undefined],
  ['an inherited name', 'en', {}, 'constructor', undefined],
])('%s', (_, language, serverTables, key, expected) => {
  strings.use(language, serverTables)
  expect(findText(key)).toBe(expected)
})

test('fills placeholders once and literally, and leaves unknown ones', () => {
  strings.use('en', {})
  expect(text('common.textNotFound', { text: '{text} $& 5' })).toBe('"{text} $& 5" not found.')
  expect(text('validation.maxLength', { max: 4 })).toBe('Please enter {maxLength} digit only')
})
