import { expect, it } from 'vitest'
import { balanceOf } from './balance'

const wallets = (...balances: [id: string, amount: unknown][]) => ({
  statusCode: 200,
  data: { balanceData: balances.map(([pouchExternalId, unusedValueMajor]) => ({ pouchExternalId, unusedValueMajor })) },
})
const some = wallets(['EMONEY', 1234.5], ['VIDIV', '1000'], ['POINTS', 1250])

it.each([
  ['all money', some, undefined, '2,234.50'],
  ['one pouch', some, 'EMONEY', '1,234.50'],
  ['points', some, 'POINTS', '1,250'],
  ['a pouch that the user lacks', some, 'GOLD', '0.00'],
  ['a user without wallets', wallets(), undefined, '0.00'],
  ['an amount that is no number', wallets(['EMONEY', 'soon'], ['VIDIV', 5]), undefined, undefined],
  ['an answer without balances', { statusCode: 200, data: {} }, undefined, undefined],
  ['no answer', null, undefined, undefined],
])('knows the balance of %s', (_, answer, pouch, balance) => {
  expect(balanceOf(answer, pouch)).toBe(balance)
})
