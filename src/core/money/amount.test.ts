import { expect, test } from 'vitest'
import { readAmount, readCharge, typedAmount } from './amount'

test.each<[unknown, string | undefined]>([
  [1500, '1500'],
  ['1500', '1500'],
  ['Ks 1,500.00', '1500'],
  ['1,500.00 Ks', '1500'],
  ['-1,500 (Ks)', '-1500'],
  ['Ks - 1,500.00', '-1500'],
  ['- ks 1,500', '-1500'],
  ['Ks.500', '500'],
  ['Ks. 1,500.50', '1500.5'],
  ['1,500 Ks.', '1500'],
  ['Ks .5', '0.5'],
  ['ကျပ်.500', '500'],
  ['$.50', '0.5'],
  ['$1,500.50', '1500.5'],
  ['1.5E3', '1500'],
  ['၁၅၀၀', '1500'],
  ['1,500,000', '1500000'],
  ['15,00,000', '1500000'],
  ['.5', '0.5'],
  ['12.', '12'],
  ['0.00', '0'],
  ['1e-999999999', '0'],
  ['90071992547409.93', '90071992547409.93'],
  ['1e999999999', undefined],
  ['150,50', undefined],
  ['500,0.00', undefined],
  ['500 0.00', undefined],
  ['2 bags of rice', undefined],
  ['5GB', undefined],
  ['100 THB', undefined],
  ['1.2.3', undefined],
  ['', undefined],
  ['Ks', undefined],
  [undefined, undefined],
  [[1, 2], undefined],
  [NaN, undefined],
])('%j is the amount %j', (value, amount) => {
  expect(readAmount(value, ['Ks', 'ကျပ်', '$'])?.toFixed()).toBe(amount)
})

test('a missing fee is 0, and an unreadable one is unknown', () => {
  expect([undefined, '', '20', 'n/a'].map((fee) => readCharge(fee, [])?.toFixed())).toEqual(['0', '0', '20', undefined])
})

test.each([
  ['1500', '1500'],
  ['1,5', '1,5'],
  ['1,500', '1500'],
  ['1500,000', '1500000'],
  ['1 500', '1500'],
  ['Ks 1,500.00', '1500.00'],
  ['Ks.50', '50'],
  ['၁၅၀၀', '1500'],
  ['1.5e3', '1500'],
  ['050', '050'],
  ['12.', '12.'],
  ['150,50', '150,50'],
  ['500 0.00', '500 0.00'],
  ['-50', '-50'],
  ['50 eggs', '50 eggs'],
])('typed "%s" becomes "%s" in the field', (typed, held) => {
  expect(typedAmount(typed, ['Ks'])).toBe(held)
})
