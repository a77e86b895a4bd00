import { describe, expect, test } from 'vitest'
import { readAmount } from './amount'
import {
  addCommas,
  extractBalance,
  extractTotalBalance,
  extractUserAccountBalance,
  formatNumber,
  money,
  removeCommas,
} from './amounts'

test.each<[number | string, number, string]>([
  [1234567.891, 2, '1,234,567.89'],
  [1234567.891, 3, '1,234,567.891'],
  [1234567.891, 0, '1,234,568'],
  [1.005, 2, '1.01'],
  [-1.005, 2, '-1.01'],
  [-0.001, 2, '0.00'],
  [-1234, 2, '-1,234.00'],
  [5.5e-17, 2, '0.00'],
  ['90071992547409.93', 2, '90,071,992,547,409.93'],
  [1234.5, NaN, '1,234.50'],
])('formatNumber(%j, %j) is %j', (value, precision, text) => {
  expect(formatNumber(readAmount(value, [])!, precision)).toBe(text)
})

test.each<[number | string, Parameters<typeof money>[1], string]>([
  [1500, { sign: 'in', grouped: true, code: 'after' }, '+ 1,500.00 Ks'],
  ['20', { sign: 'out', grouped: true, code: 'after' }, '- 20.00 Ks'],
  [-1500, { sign: 'out', grouped: true, code: 'after' }, '- 1,500.00 Ks'],
  [-1500, { sign: 'in', grouped: true, code: 'after' }, '+ -1,500.00 Ks'],
  [12.75, { sign: 'in', grouped: true, code: 'after', unit: 'POINTS' }, '+ 12 Pts'],
  ['-2500', { sign: 'own', code: 'bracketed' }, '- 2500.00 Ks'],
  [2500, { sign: 'own', code: 'bracketed' }, '+ 2500.00 Ks'],
  [0, { sign: 'own', code: 'bracketed' }, '0.00 Ks'],
  [250020, { grouped: true, code: 'before' }, 'Ks 250,020.00'],
  [-5, { grouped: true }, '-5.00'],
  ['90071992547409.93', { sign: 'out', grouped: true }, '- 90,071,992,547,409.93'],
])('money(%j, %j) is "%s"', (value, style, text) => {
  expect(money(readAmount(value, [])!, style, { currency: 'Ks', precision: 2 })).toBe(text)
})

test('amounts add up without the errors of floats', () => {
  expect(readAmount('0.1', [])!.plus(readAmount(0.2, [])!).toFixed()).toBe('0.3')
})

test.each<[unknown, unknown]>([
  ['1234567', '1,234,567'],
  ['1,234 567', '1,234,567'],
  ['-1234', '-1,234'],
  ['1234.56789', '1,234.56789'],
  ['Ks 123456', 'Ks123,456'],
  [1234, 1234],
  [undefined, undefined],
])('addCommas(%j) is %j', (value, text) => {
  expect(addCommas(value)).toBe(text)
})

test('removeCommas also removes spaces, and returns other values as they are', () => {
  expect([removeCommas(' 1,234 567.5 '), removeCommas(5)]).toEqual(['1234567.5', 5])
})

describe('balances', () => {
  const format = { currencySymbol: 'Ks', currencies: [], precision: 2 }
  const answer = (...balanceData: unknown[]) => ({ data: { balanceData } })
  const money = { pouchExternalId: 'EMONEY_1', unusedValueMajor: 10.5 }
  const savings = { pouchExternalId: 'VIDIV', unusedValueMajor: '4.25' }
  const points = { pouchExternalId: 'POINTS', unusedValueMajor: 300 }
  const unreadable = { pouchExternalId: 'EMONEY_1', unusedValueMajor: 'n/a' }

  test.each([
    ['the e-money pouch', { walletResponse: answer(savings, money) }, 'Ks 10.50'],
    ['another field', { walletResponse: answer({ ...money, held: 3 }), balanceKey: 'held' }, 'Ks 3.00'],
    [
      'a balance with its currency',
      { walletResponse: answer({ ...money, unusedValueMajor: 'MMK 1,500' }), currencies: ['MMK'] },
      'Ks 1500.00',
    ],
    ['an empty value', { walletResponse: answer({ ...money, unusedValueMajor: '' }) }, 'Ks 0.00'],
    ['an absent pouch', { walletResponse: answer(savings), precision: 0 }, 'Ks 0.00'],
    ['no symbol', { walletResponse: answer(savings), currencySymbol: '' }, '0.00'],
    ['points', { walletResponse: answer(money, points), findID: 'POINTS' }, '300'],
    [
      'a wallet whose id is a number',
      { walletResponse: answer({ ...savings, pouchExternalId: 17 }), findID: '17' },
      'Ks 4.25',
    ],
    ['absent points', { walletResponse: answer(money), findID: 'POINTS' }, '0'],
    ['a value that cannot be read', { walletResponse: answer(unreadable) }, ''],
    ['no pouches', { walletResponse: answer() }, ''],
    ['a failed answer', { walletResponse: { data: null } }, ''],
    ['no answer', { walletResponse: null }, ''],
  ])('one pouch: %s', (_, options, text) => {
    expect(extractBalance({ ...format, ...options })).toBe(text)
  })

  test.each([
    ['money without points', answer(money, savings, points), 'Ks 14.75'],
    ['one pouch that cannot be read', answer(savings, unreadable), ''],
    ['no pouches', answer(), ''],
    ['no answer', undefined, ''],
  ])('all pouches: %s', (_, walletResponse, text) => {
    expect(extractTotalBalance({ ...format, walletResponse })).toBe(text)
  })

  test("the balance is also read from the account's wallets, which have other field names", () => {
    const points = { PouchExternalId: 'POINTS', UnUsedValueMajor: 300 }
    const walletResponse = { Pouch: [{ UnUsedValueMajor: '0.1' }, { UnUsedValueMajor: 0.2 }, points] }
    expect(extractUserAccountBalance({ ...format, precision: 1, walletResponse })).toBe('Ks 0.3')
    expect(extractUserAccountBalance({ ...format, walletResponse: { Pouch: [] } })).toBe('')
  })
})
