import { expect, test } from 'vitest'
import { getUserParams, money, readAmount, typedAmount } from './bindings'
import { AppCache } from './preferences'

test('blank names of profile fields are left out', () => {
  const given = { fullname: ' NAME ', photo: 7, screenName: null }
  AppCache.set({ KEY_USER_BINDING_FIELDS: given as unknown as Record<string, string> })
  expect(getUserParams()).toEqual({ fullname: 'NAME', photo: '7' })
})

test.each([
  ['Ks', '500 MMK', '500'],
  ['Ks', 'Kyats 500', '500'],
  ['MMK', '၅၀၀ ကျပ်', '500'],
  ['MMK', 'Ks.500', '500'],
  ['Kyat', 'Kyats 500', '500'],
  ['K', 'Ks 500', '500'],
  ['K', 'K 500', '500'],
  ['Ks', '500 USD', undefined],
])('in a bank with the currency %s, the amount %j is %s', (code, written, amount) => {
  AppCache.set({ Key_CurrecyCode: code })
  expect(readAmount(written)?.toFixed()).toBe(amount)
})

test.each(['Ks 1,500', '1,500.00 MMK', 'MMK1500', '1500 Kyats', '1,500 kyat', '၁,၅၀၀ ကျပ်'])(
  'an amount can have any name of the local currency: %s',
  (written) => {
    const read = readAmount(written)
    expect(read && money(read, { grouped: true, code: 'after' })).toBe('1,500.00 Ks')
    expect(Number(typedAmount(written))).toBe(1500)
  },
)
