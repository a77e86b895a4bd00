/*
 * Checks the texts and codes derived from a user's stored settings, the lookup of a value in a KYC
 * record, and the greeting for an hour.
 */
import { expect, test } from 'vitest'
import { getFullName, getKycValueBasedOnKey, getUserDetail, getUserType, greetingKey } from './user'

// A blank first name counts as missing. Without a first and a last name the result is "-", even if
// there is a middle name.
test.each([
  ['Ann', '', '', 'Ann '],
  ['', '', 'Lee', ' Lee'],
  ['Ann', 'May', 'Lee', 'Ann May Lee'],
  [' ', 'May', '', '-'],
])('the names "%s", "%s", "%s" read "%s"', (FIRSTNAME, MIDDLENAME, LASTNAME, expected) => {
  expect(getFullName({ FIRSTNAME, MIDDLENAME, LASTNAME })).toBe(expected)
})

test('the summary reads the settings by their stored keys', () => {
  const detail = getUserDetail({ FIRSTNAME: 'Ann', USER_AVATAR: 'AVATAR_07', MOBILENO: '09250000001', IS_ACTIVE: true })
  expect(detail).toMatchObject({
    fullName: 'Ann ',
    avatar: 'AVATAR_07',
    mobileNo: '09250000001',
    isActive: true,
    email: '',
  })
})

// "constructor" exists on every plain object by inheritance, so it must not pass as a category.
test.each([
  ['partner', 'AGENTMERCHANT', '376DV'],
  ['partneruat', '', 'MI54S'],
  ['partner', 'teller', 'MI54S'],
  ['partner', 'constructor', 'MI54S'],
  ['consumer', 'AGENTMERCHANT', 'QBHWK'],
  ['csr', '', 'DXJZS'],
  ['demo', '', ''],
])('a user of "%s" with the category "%s" is "%s"', (flavour, category, expected) => {
  expect(getUserType(flavour, category)).toBe(expected)
})

// In the second case home gives "Bago", the direct member then gives its record, and the null at
// work is skipped, so the record is the last value. Deeper levels and lists aren't searched.
test.each([
  [{ city: 'Yangon', home: { city: 'Bago' } }, 'Bago'],
  [{ home: { city: 'Bago' }, city: { name: 'Yangon' }, work: { city: null }, none: null }, { name: 'Yangon' }],
  [{ deep: { deeper: { city: 'Bago' } } }, ''],
  [[{ city: 'Bago' }], ''],
  [null, ''],
])('the city in %j is %j', (record, expected) => {
  expect(getKycValueBasedOnKey(record, 'city')).toEqual(expected)
})

test('the greeting changes at noon and at six', () => {
  expect([0, 11, 12, 17, 18].map(greetingKey)).toEqual([
    'lbl.GoodMorning',
    'lbl.GoodMorning',
    'lbl.GoodAfternoon',
    'lbl.GoodAfternoon',
    'lbl.GoodEvening',
  ])
})
