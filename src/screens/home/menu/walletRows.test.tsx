import { expect, test } from 'vitest'
import { readWalletConfiguration, walletRows } from './walletRows'

const wallet = (pouchExternalId: string, amount?: unknown) => ({
  pouchExternalId,
  kind: `k-${pouchExternalId}`,
  amount,
})
const kinds = [{ 'k-EMONEY': { use: 'Pay' } }, { 'k-CASH': { use: 'Other' } }]
const rule = (filter: object[]) => ({
  filterBalanceData: { enabled: true, responseParam: 'data.kinds', checkKeyValueWith: 'kind', filter },
})
const pay = rule([{ key: 'use', value: 'pay|save' }])
const total = { showTotal: { enabled: true, label: 'wallet.total' } }

test.each([
  ['each wallet', [wallet('EMONEY', 1000), wallet('VIDIV', '5.5')], {}, ['EMoney 1,000.00', 'Vidiv Wallet 5.50']],
  [
    'the currency beside money, not beside points',
    [wallet('EMONEY', 10), wallet('POINTS', 1250)],
    { currencySymbol: 'Ks', ...total },
    ['EMoney Ks 10.00', ' 1,250', 'Total Balance Ks 10.00'],
  ],
  ['a total', [wallet('EMONEY', 10), wallet('CASH', 5.5)], total, ['EMoney 10.00', 'Cash 5.50', 'Total Balance 15.50']],
  [
    'a total with a configured label',
    [wallet('CASH', 1)],
    { showTotal: { enabled: true, label: 'Sum' } },
    ['Cash 1.00', 'Sum 1.00'],
  ],
  ['a missing balance as 0.00', [wallet('CASH')], total, ['Cash 0.00', 'Total Balance 0.00']],
  [
    "no amount for a balance that can't be read",
    [wallet('CASH', 'soon')],
    total,
    ['Cash undefined', 'Total Balance undefined'],
  ],
  [
    'only wallets that match the filter, also in the total',
    [wallet('EMONEY', 10), wallet('CASH', 5), wallet('VIDIV', 2)],
    { ...total, ...pay },
    ['EMoney 10.00', 'Total Balance 10.00'],
  ],
  ['every wallet for a filter without conditions', [wallet('VIDIV', 2)], rule([]), ['Vidiv Wallet 2.00']],
  ['nothing for a user without wallets', [], total, []],
])('the list shows %s', (_, balanceData, configuration, rows) => {
  const answer = { statusCode: 200, responseCode: 0, data: { balanceData, kinds } }
  const read = readWalletConfiguration({ balanceParam: 'amount', ...configuration })!
  expect(
    walletRows(answer, read).map(({ name, amount, currency }) => `${name} ${currency ? `${currency} ` : ''}${amount}`),
  ).toEqual(rows)
})
