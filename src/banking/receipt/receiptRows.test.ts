import { expect, test } from 'vitest'
import { receiptRows } from './receiptRows'
import type { Transaction } from '../payment/types'

const formatted = { isDisplayNumberFormat: { enabled: true } }
const amount = { label: 'Amount', value: 'amount' }
const total = { label: 'Total', value: 'totalAmount', ...formatted }
const fee = {
  label: 'Fee',
  value: 'Unit Amount',
  isFromResponse: true,
  compareWith: { enabled: true, listKey: 'data.charges', key: 'Transaction Unit', value: 'FEES' },
  ...formatted,
}
const told = (path: string) => ({ label: 'Told', value: path, isFromResponse: true })

const paid = (changes: Partial<Transaction> = {}): Transaction => ({
  request: { amount: 100 },
  hiddenRequest: {},
  isDelete: false,
  transactionId: '',
  walletId: 'EMONEY',
  charges: { fees: '5', discount: '0' },
  ...changes,
})
const charges = (fees: string, discount = '0') => paid({ charges: { fees, discount } })
const answered = (data: unknown) => paid({ answer: { statusCode: 200, responseCode: 0, data } })
const charged = (value: unknown) => answered({ charges: [{}, { 'Transaction Unit': 'FEES', 'Unit Amount': value }] })

test.each([
  ['a total adds the fee', [amount, total], paid(), ['Amount 100', 'Total 105.00']],
  ['a total that repeats the amount', [amount, total], charges('0'), ['Amount 100']],
  ['a total above the amount knows the fee alone', [total, amount], paid(), ['Total 5.00', 'Amount 100']],
  ['a total of nothing', [total, amount], charges(''), ['Amount 100']],
  ['a discount', [amount, total], charges('0', '10'), ['Amount 100', 'Total 90.00']],
  ['a discount of everything', [amount, total], charges('0', '100'), ['Amount 100']],
  [
    'two amounts',
    [amount, { label: 'Tip', value: 'tipAmount' }, total],
    paid({ request: { amount: 100, tipAmount: 20 } }),
    ['Amount 100', 'Tip 20', 'Total 125.00'],
  ],
  [
    'an amount that is paid several times',
    [amount, total],
    paid({ request: { amount: 100, quantity: '3' } }),
    ['Amount 100', 'Total 305.00'],
  ],
  [
    'amounts that floats would spoil',
    [amount, { label: 'Total', value: 'total' }],
    paid({ request: { amount: '0.1' }, charges: { fees: '0.2', discount: '' } }),
    ['Amount 0.1', 'Total 0.3'],
  ],
  [
    'a long amount',
    [{ ...amount, ...formatted }, total],
    paid({ request: { amount: '1234567.5' } }),
    ['Amount 1,234,567.50', 'Total 1,234,572.50'],
  ],
  ['an amount without a number', [amount, total], paid({ request: { amount: 'some' } }), ['Amount some', 'Total 5.00']],
  [
    'names of choices, and fields that nobody sees',
    [
      { label: 'Bank', value: 'bank', ...formatted },
      { label: 'Id', value: 'id' },
      { label: 'Note', value: 'note' },
    ],
    paid({ request: { bank: 7, bankLabel: 'First Bank', id: 1, note: 'null' }, hiddenRequest: { id: 1 } }),
    ['Bank First Bank', 'Note -'],
  ],
  ['the fee that the bank lists', [fee, amount], charged('20'), ['Fee 20.00', 'Amount 100']],
  ['no fee', [fee, amount], charged('0.00'), ['Amount 100']],
  ['a fee that is missing from the list', [fee, amount], answered({ charges: 'none' }), ['Amount 100']],
  [
    'what the bank tells',
    [told('data.amount'), told('data.code'), { ...told('data.none'), ...formatted }],
    answered({ amount: '0.00', code: '0.00' }),
    ['Told 0', 'Told 0.00', 'Told -'],
  ],
  [
    'an answer that was lost',
    [fee, amount],
    { ...charged('20'), summary: charged('20').answer, answer: { statusCode: 200, responseCode: 2 } },
    ['Fee 20.00', 'Amount 100'],
  ],
  ['a single line that is incomplete', [{ label: 'Amount' }, {}], paid(), []],
])('%s', (_what, details, transaction, lines) => {
  expect(receiptRows(details, transaction).map(({ label, value }) => `${label} ${value}`)).toEqual(lines)
})

test.each([
  [
    'amounts are written as such, and there is no total',
    [amount, { label: 'Price', value: 'priceAmount' }, total],
    paid({ request: { amount: '1500', amountLabel: '2500' } }),
    ['Amount 2,500.00', 'Price 0.00'],
  ],
  [
    'a price is shown above 0 only',
    [
      { ...told('data.Unit Amount'), label: 'Price' },
      told('data.none.Unit Amount'),
      told('data.payAmount'),
      { ...told('data.left'), ...formatted },
    ],
    answered({ 'Unit Amount': '2.5', payAmount: 25000, left: 0 }),
    ['Price 2.50', 'Told 25,000.00', 'Told 0'],
  ],
  [
    'a picture of a code',
    [
      { ...told('data.picture'), showQrCode: true, showRedirectLink: true },
      { ...told('data.none'), showQrCode: true },
    ],
    answered({ picture: 'iVBO' }),
    ['Told iVBO code link', 'Told -'],
  ],
])('where codes are shown, %s', (_what, details, transaction, lines) => {
  const rows = receiptRows(details, transaction, true)
  const drawn = rows.map(({ label, value, isCode, hasLink }) =>
    [label, value, isCode && 'code', hasLink && 'link'].filter(Boolean).join(' '),
  )
  expect(drawn).toEqual(lines)
})
