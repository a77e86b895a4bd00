import { expect, test } from 'vitest'
import { toDecimal } from '@/core/money/amounts'
import { balanceAfter } from './amounts'

test.each([
  [1000, { amount: 100, quantity: 3 }, ['5', '2'], true, '697'],
  [250000, { amount: '5,000' }, ['20', ''], true, '244980'],
  [250000, { amount: '1000' }, ['0', '50'], true, '249050'],
  ['0.3', { amount: '0.1' }, ['0.1', '0'], true, '0.1'],
  [50, { amount: 100 }, ['5', '0'], true, '0'],
  [50, { amount: 20, quantity: 3 }, ['0', '0'], false, '70'],
  [50, { amount: 20 }, ['5', '2'], false, '67'],
  [50, {}, ['', ''], true, '50'],
])(
  '%s, then %j with fee and discount %j, paid by the wallet: %s, leaves %s',
  (balance, request, charges, deductAmount, left) => {
    const [fees = '', discount = ''] = charges
    const transaction = { request, charges: { fees, discount } }
    expect(balanceAfter(toDecimal(balance)!, { transaction, deductAmount }).toFixed()).toBe(left)
  },
)
