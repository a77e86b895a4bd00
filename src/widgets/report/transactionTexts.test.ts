import { expect, test } from 'vitest'
import { favouriteTexts, passbookTexts, plainTexts, tableTexts } from './transactionTexts'

const roles = {
  timeCreated: 'date',
  serviceName: 'service',
  heading: 'service',
  to: 'to',
  amount: 'amount',
  trnAmount: 'amount',
  transactionType: 'type',
  status: 'code',
  statusImage: 'status',
  balance: 'balance',
}
const date = '2024-01-12 14:05:33.0'

test.each([
  [
    { amount: 1500, type: 'CR', date },
    { amount: '+ 1,500.00 Ks', amountColor: 'moneyIn', detail: '02:05 pm' },
  ],
  [
    { amount: 1500, type: 'cr' },
    { amount: '- 1,500.00 Ks', amountColor: 'moneyOut', detail: '' },
  ],
  [{ amount: 1500 }, { amount: '1,500.00 Ks', amountColor: 'text' }],
  [
    { type: 'CR', date: 'soon' },
    { amount: '0.00 Ks', amountColor: 'text', detail: '' },
  ],
  [
    { amount: 12.75, balance: 12.75, type: 'CR', Unit: 'POINTS' },
    { amount: '+ 12 Pts', note: 'Balance 12 Pts' },
  ],
  [
    { service: 'Send money', Unit: 'FEES' },
    { title: 'Fees', note: '' },
  ],
  [
    { service: 'Send money', balance: 250020 },
    { title: 'Send money', note: 'Balance Ks 250,020.00' },
  ],
  [{ service: { locale: { en: 'Top-up', mm: 'ဖြည့်' } } }, { title: 'Top-up' }],
  [
    { status: 'Failed', code: 1 },
    { icon: 'IC_CANCEL', iconColor: 'moneyOut', status: 'Failed' },
  ],
  [{ status: 'Success', serviceIcon: 'IC_HOME' }, { icon: 'IC_HOME' }],
  [{ status: 'Failed', serviceIcon: 'IC_HOME' }, { icon: 'IC_CANCEL' }],
  [{ status: 'Pending', serviceIcon: 'IC_HOME' }, { icon: 'IC_ALERT' }],
  [{ status: 'Refunded', serviceIcon: 'IC_HOME' }, { icon: 'IC_HOME' }],
  [
    { code: '1', serviceIcon: 'IC_HOME' },
    { icon: 'IC_CHECKMARK', iconColor: 'accentText', status: 'Successful' },
  ],
  [{ code: 2 }, { icon: 'IC_CANCEL', status: 'Failed' }],
  [{ code: 0 }, { icon: 'IC_ALERT', iconColor: 'pending' }],
  [{ code: '0' }, { icon: 'IC_ALERT', iconColor: 'pending' }],
  [{ code: 7 }, { icon: undefined }],
])('in the passbook, %j is shown as %j', (row, texts) => {
  expect({ icon: undefined, ...passbookTexts(row, roles) }).toMatchObject(texts)
})

test.each([
  [
    { service: 'Top-up', to: 'Hla Hla', amount: -25, date },
    ['Top-up To Hla Hla', '- 25.00 Ks', 'moneyOut', '12 Jan 2024'],
  ],
  [{ service: 'Top-up', amount: '2500' }, ['Top-up To -', '+ 2500.00 Ks', 'moneyIn', '']],
  [{ to: 'Hla Hla', amount: 0, date: 'soon' }, ['-', '0.00 Ks', 'moneyIn', 'soon']],
])('in the favourites, %j is shown as %j', (row, texts) => {
  const { title, amount, amountColor, note } = favouriteTexts(row, roles)
  expect([title, amount, amountColor, note]).toEqual(texts)
})

test('favourites and plain rows support fewer states', () => {
  expect(favouriteTexts({ status: 'Reversed' }, roles).icon).toEqual('IC_ALERT')
  expect(plainTexts({ status: 'Failed', code: 1, balance: 1000 }, roles)).toMatchObject({
    icon: 'IC_CHECKMARK',
    note: 'Balance 1,000.00 Ks',
  })
})

test.each([
  [
    { service: 'Shop', amount: 1500, type: 'DR' },
    { title: 'Shop', amount: '1,500.00 Ks', amountColor: 'moneyOut', status: 'Debited' },
  ],
  [
    { amount: 20, Unit: 'COMMISSION' },
    { title: 'Commission', amount: '20.00 Ks', amountColor: 'text' },
  ],
  [{ type: 'CR' }, { title: '', amount: '', amountColor: 'moneyIn', status: 'Credited' }],
])('in a table, %j is shown as %j', (row, texts) => {
  expect(tableTexts(row, roles)).toEqual(texts)
})
