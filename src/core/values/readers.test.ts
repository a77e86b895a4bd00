import { expect, it } from 'vitest'
import { readId, readLocalizedText, readText, readType, readValue } from './readers'

const words = { locale: { en: 'Family', mm: 'မိသားစု' } }

it.each([
  // The bank's value, then the result as a text for the user, as a value to compare, as a type and as an id
  ['wallet.title', 'wallet.title', 'wallet.title', 'wallet.title', 'wallet.title'],
  [words, words, undefined, undefined, undefined],
  [17, '17', '17', '17', 17],
  [0, '0', '0', '0', 0],
  [true, undefined, 'true', undefined, undefined],
  [false, undefined, 'false', undefined, undefined],
  ['', undefined, undefined, '', undefined],
  [null, undefined, undefined, undefined, undefined],
  [[words], undefined, undefined, undefined, undefined],
])('%j is read as each kind of value', (written, asWords, asValue, asType, asId) => {
  expect([readLocalizedText, readValue, readType, readId].map((read) => read(written))).toEqual([
    asWords,
    asValue,
    asType,
    asId,
  ])
})

it('records and booleans are no plain text', () => {
  expect([words, true, false, ''].map(readText)).toEqual([undefined, undefined, undefined, undefined])
})
