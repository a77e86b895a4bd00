import { expect, test } from 'vitest'
import { chooseLanguage, missingTexts } from './languages'

const [en, mm, ar] = [{ locale: 'en' }, { locale: 'mm' }, { locale: 'ar', rtlLayout: 'true' }]
const offered = [en, mm, ar]

test.each([
  ['en', ar, en],
  ['my', en, mm], // as phones call it
  ['fr', ar, ar],
  ['fr', undefined, undefined],
  ['fr', {}, undefined],
])('a phone in "%s" with the default %j speaks %j', (own, fallback, expected) => {
  expect(chooseLanguage(own, offered, fallback)).toBe(expected)
})

test.each([
  [{ en: {}, mm: {} }, false, ['ar']],
  [{ en: {}, mm: {}, ar: {} }, false, []],
  [{ en: {}, mm: {} }, true, ['en', 'mm', 'ar']],
])('with the texts %j known, and a new app: %s, it asks for %j', (known, isNewApp, expected) => {
  expect(missingTexts(offered, known, isNewApp)).toEqual(expected)
})
