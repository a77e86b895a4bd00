import { expect, it } from 'vitest'
import { readId, readLocalizedText, readText, readType, readValue } from './readers'

const words = { locale: { en: 'Family', mm: 'မိသားစု' } }

it.each([
  // What the bank wrote, and what it is as words, as a value to compare, as a type and as an id
  ['wallet.title', 'wallet.title', 'wallet.title', 'wallet.title', 'wallet.title'],
  [words, words, undefined, undefined, undefined],
  [17, '17', '17', '17', 17],
  [0, '0', '0', '0', 0],
  [true, undefined, 'true', undefined, undefined],
  [false, undefined, 'false', undefined, undefined],
  ['', undefined, undefined, '', undefined],
  [null, undefined, undefined, undefined, undefined],
  [[words], undefined, undefined, undefined, undefined],
])('reads %j by what it may be', (written, asWords, asValue, asType, asId) => {
  expect([readLocalizedText, readValue, readType, readId].map((read) => read(written))).toEqual([
    asWords,
    asValue,
    asType,
    asId,
  ])
})

it('takes no record and no switch for a plain text', () => {
  expect([words, true, false, ''].map(readText)).toEqual([undefined, undefined, undefined, undefined])
})
