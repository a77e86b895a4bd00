import { expect, test } from 'vitest'
import { deepFreeze } from '@/core/values/freeze'
import { getTitle, localiseData, parseLocale } from './localised'
import { strings } from './strings'

test.each([
  ['my', { locale: { en: 'Pay', my: '' } }, 'Pay'],
  ['my', { locale: { en: 'Pay', mm: 'ပေးချေရန်' } }, 'ပေးချေရန်'],
  ['en', { locale: { my: 'X' } }, ''],
  ['en', 'common.ok', 'OK'],
  ['en', 'common.noSuchKey', 'common.noSuchKey'],
  ['en', 'lbl.back', 'lbl.back'],
  ['en', undefined, ''],
  ['en', { locale: null }, ''],
])('in "%s" the title %j reads "%s"', (language, title, expected) => {
  strings.use(language, {})
  expect(getTitle(title)).toBe(expected)
})

test('a page is translated again for each language, and options keep their language code', () => {
  const page = deepFreeze({
    title: { locale: { en: 'Load', mm: 'ငွေဖြည့်' } },
    rows: [{ label: 'login.loginRegister', picked: { value: 1, locale: 'mm' }, note: null }],
  })
  const inLanguage = (title: string, label: string) => ({
    title,
    rows: [{ label, picked: { value: 1, locale: 'mm' }, note: null }],
  })
  strings.use('mm', {})
  expect(parseLocale(page)).toEqual(inLanguage('ငွေဖြည့်', 'ယခု စာရင်းသွင်းပါ'))
  strings.use('en', {})
  expect(parseLocale(page)).toEqual(inLanguage('Load', 'Register Now'))
})

test('in records of payments, no text counts as a text key', () => {
  strings.use('en', {})
  const row = { Service: { locale: { en: 'Send money' } }, Remarks: 'common.success' }
  expect(localiseData([row])).toEqual([{ Service: 'Send money', Remarks: 'common.success' }])
})
