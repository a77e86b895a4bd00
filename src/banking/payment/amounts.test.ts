import { expect, test } from 'vitest'
import { readAmount } from '@/store/bindings'
import { readUntrustedValue, balanceAfter, walletChange } from './amounts'

test.each([
  [1000, { amount: 100, quantity: 3 }, ['5', '2'], true, '697'],
  [250000, { amount: '5,000' }, ['20', ''], true, '244980'],
  [250000, { amount: '1000' }, ['0', '50'], true, '249050'],
  ['0.3', { amount: '0.1' }, ['0.1', '0'], true, '0.1'],
  [105, { amount: 100 }, ['5', '0'], true, '0'],
  [104, { amount: 100 }, ['5', '0'], true, undefined],
  [50, { amount: 20, quantity: 3 }, ['0', '0'], false, '70'],
  [50, { amount: 20 }, ['5', '2'], false, '67'],
  [5000, { amount: 'Ks 1,500.00' }, ['Ks 20', ''], true, '3480'],
])(
  'a balance of %s, after %j with fee and discount %j (the wallet pays: %s), is %s',
  (balance, request, charges, deductAmount, left) => {
    const [fees = '', discount = ''] = charges
    const transaction = { request, charges: { fees, discount } }
    expect(balanceAfter(readAmount(balance)!, { transaction, deductAmount })?.toFixed()).toBe(left)
  },
)

test.each([
  ['amount', { amount: '2 bags of rice' }, '0'],
  ['count', { amount: '100', quantity: 'some' }, '0'],
  ['fee', { amount: '100' }, 'n/a'],
  ["price that the form doesn't have, and", { pack: '5 GB' }, '20'],
])('with a %s that can not be read there is no total', (_, request, fees) => {
  expect(
    walletChange({ transaction: { request, charges: { fees, discount: '0' } }, deductAmount: true }),
  ).toBeUndefined()
})

test.each([
  ['amount', '4500', '4500'],
  ['amount', '4,500.00', '4500.00'],
  ['amount', 4500, '4500'],
  ['amount', '1e6', '1000000'],
  ['amount', '0'.repeat(40) + '4500.50', '4500.50'],
  ['amount', '0.5', '0.5'],
  ['amount', '4500.', '4500'],
  ['amount', '4500\u200B0', undefined],
  ['amount', '4500,00', undefined],
  ['amount', '-4500', undefined],
  ['amount', '0.00', undefined],
  ['amount', undefined, undefined],
  ['amountType', 'FIXED', 'FIXED'],
  ['amount_type', 'monthly', 'monthly'],
  ['amount_1', '45OO', undefined],
])('for the field "%s", the untrusted value %j is read as %j', (name, given, value) => {
  expect(readUntrustedValue(name, given)).toBe(value)
})
