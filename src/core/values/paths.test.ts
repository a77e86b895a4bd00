import { expect, test } from 'vitest'
import { formatAddress, formatString, getElementValue, getValueUsingKey } from './paths'

const data = {
  firstName: ' Aye ',
  lastName: 'Chan',
  nickName: 'Chan',
  middleName: null,
  'a.b': 'one key',
  a: { b: 'two keys', 'c.d': 'unreachable' },
  selected: 1,
  pick: { 'x[0]': 1 },
  accounts: [{ balance: 10 }, { balance: 0, FEES: '-', owner: { name: 'Min Thu' } }],
  note: 'x{note}',
  bank: { locale: { en: 'Bank', mm: 'ဘဏ်' } },
  town: { locale: { en: 'Yangon', mm: 'ရန်ကုန်' } },
  branch: { en: 'Branch', mm: 'ဌာနခွဲ' },
  street: { en: 'Street' },
  river: { en: 'River', mm: '' },
  dash: '-',
  friend: { firstName: 'Su', lastName: 'Su', nickName: 'Su' },
  contact: { firstName: 'Su', FirstName: 'Su', first_name: 'Su' },
}

test.each([
  ['accounts[1].owner.name', 'Min Thu'],
  ['accounts.1.balance', 0],
  ['accounts.length', 2],
  ['a.b', 'one key'],
  ['a.c.d', undefined],
  ['a..b', undefined],
  ['middleName', null],
  ['middleName.any', undefined],
  ['firstName', 'Aye'],
  ['', ''],
  ['accounts.{selected}.owner.name', 'Min Thu'],
  ['accounts.{pick.x[0]}.balance', undefined],
  ['accounts.{accounts[1].balance}.balance', 10],
  ['accounts.{missing}.balance', undefined],
  ['accounts.{selected', undefined],
  ['lastName|middleName|nickName', 'Chan'],
  ['middleName|lastName', 'Chan'],
  ['lastName|accounts.0.balance|selected', 'Chan 10 1'],
  ['lastName|accounts.{selected}.owner', { name: 'Min Thu' }],
  ['bank|selected', { locale: { en: 'Bank 1', mm: 'ဘဏ် 1' } }],
  ['selected|bank', { locale: { en: '1 Bank', mm: '1 ဘဏ်' } }],
  ['bank|town', { locale: { en: 'Bank Yangon', mm: 'ဘဏ် ရန်ကုန်' } }],
  ['selected|branch', { en: '1 Branch', mm: '1 ဌာနခွဲ' }],
  ['branch|selected', { en: 'Branch 1', mm: 'ဌာနခွဲ 1' }],
  ['bank|branch', { locale: { en: 'Bank Branch', mm: 'ဘဏ် ဌာနခွဲ' } }],
  ['street|branch', { en: 'Street Branch', mm: 'Street ဌာနခွဲ' }],
  ['river|selected', { en: 'River 1', mm: 'River 1' }],
  ['missing|bank', { locale: { en: 'Bank', mm: 'ဘဏ်' } }],
  ['missing|middleName', ''],
  ['friend.firstName|friend.lastName', 'Su Su'],
  ['friend.lastName|friend.nickName', 'Su'],
  ['friend.firstName|contact.firstName', 'Su'],
  ['contact.firstName|contact.FirstName|contact.first_name', 'Su'],
  ['friend.nickName|friend.firstName', 'Su'],
  ['accounts.1.FEES', '0.0'],
  ['dash', '-'],
  ['constructor', undefined],
  ['a.__proto__.toString', undefined],
])('the path "%s" gives %j', (path, expected) => {
  expect(getValueUsingKey(path, data)).toEqual(expected)
})

test.each([undefined, null, 5, 'text'])('a path finds nothing in %j', (nothing) => {
  expect(getValueUsingKey('a.b', nothing)).toBeUndefined()
})

test.each([
  ['Pay {accounts.0.balance} to {accounts.1.owner.name}', 'Pay 10 to Min Thu'],
  ['{note}, {note}', 'x{note}, x{note}'],
  ['{missing} {middleName} {accounts.1.balance}', '- - 0'],
  ['{} of {lastName}', '{} of Chan'],
  ['open { brace', 'open { brace'],
  [undefined, ''],
])('the template "%s" becomes "%s"', (template, expected) => {
  expect(formatString(template, data)).toBe(expected)
})

test.each([
  ['https://shop.example?user={phone}&name={name}', 'https://shop.example?user=%2B95925&name=A%20%26%20B%3D1'],
  ['{base}/start?of={base}', 'https://shop.example/start?of=https%3A%2F%2Fshop.example'],
  ['https://shop.example/{missing}/{half}', 'https://shop.example/-/%EF%BF%BD'],
])('the address "%s" becomes "%s"', (template, expected) => {
  const values = { phone: '+95925', name: 'A & B=1', base: 'https://shop.example', half: '\ud83d' }
  expect(formatAddress(template, values)).toBe(expected)
})

const answer = {
  statusCode: 200,
  data: {
    UserAccount: [
      { id: 1, tags: [], KycLevel: '' },
      { KycDetail: { KycLevel: 'HKYC', Fees: 20 }, id: 2, tags: ['a', 'b'] },
    ],
    Name: { first: 'Aye' },
    More: { Name: { last: 'Chan' } },
  },
  error: null,
}

test.each([
  ['KycLevel', 'HKYC'],
  ['KycLevel|Fees', 'HKYC20'],
  ['tags', 'a,b'],
  ['first|last', 'AyeChan'],
  ['Name', ''],
  ['constructor', ''],
  ['', ''],
])('the search for "%s" gives %j', (searchKey, expected) => {
  expect(getElementValue({ response: answer, searchKey })).toEqual(expected)
})

test('a search prefers nested values that come before the first plain member, and merges records', () => {
  const response = {
    inner: { id: 1, owner: { name: 'inner' } },
    id: 2,
    owner: { name: 'outer' },
    wallet: { code: 'A' },
  }
  expect(getElementValue({ response, searchKey: 'owner' })).toEqual({ name: 'inner' })
  expect(getElementValue({ response, searchKey: 'owner|wallet' })).toEqual({ name: 'inner', code: 'A' })
})
