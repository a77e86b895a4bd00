import { expect, test } from 'vitest'
import { field } from '@/forms/open/samples.testing'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import { parseResponse } from '@/forms/page/parseResponse'
import { fillPage } from '../payment/fillPage'
import { scheduleLines } from '../records/schedule'
import { repeatedLines } from './repeatedLines'

const transaction = {
  request: {
    mobile: '0925',
    bank: '7',
    bankLabel: 'Gold',
    amount: '1000',
    amountLabel: 'Ks 1,000',
    note: '',
    gift: true,
  },
  hiddenRequest: {},
  charges: { fees: '0', discount: '0' },
  transactionId: '',
  walletId: '',
  answer: { statusCode: 200, responseCode: 0, message: '', data: { mobile: 'other', token: '4711' } },
}
const details: readonly ReceiptDetail[] = [
  { label: 'To', value: 'mobile' },
  { label: 'Bank', value: 'bank' },
  { label: 'Amount', value: 'amount' },
  { label: 'Note', value: 'note' },
  { label: 'Gift', value: 'gift' },
  { label: 'Fee', value: 'data.fee', isFromResponse: true },
]
const code = { label: 'Code', value: 'token' }
const typed = ['To: 0925', 'Bank: Gold', 'Amount: 1000', 'Gift: true']

test.each([
  ['shows no code', details, false, typed],
  ['shows a code', details, true, [...typed, 'Code: 4711']],
  ['shows it as a picture', [...details, { value: 'data.token', isFromResponse: true, showQrCode: true }], true, typed],
])("a repeated payment has the user's own values of a receipt that %s", (_what, lines, showsCodes, expected) => {
  const receipt = { transaction: { details: lines }, fieldConfiguration: { code } }
  const repeated = repeatedLines(receipt, transaction, showsCodes)
  expect(repeated.map(({ label, display }) => `${label}: ${display}`)).toEqual(expected)
})

test.each([
  [
    'only shows the total',
    [
      { label: 'To', value: 'mobile' },
      { label: 'Total', value: 'totalAmount' },
    ],
  ],
  [
    "shows the amount from the bank's answer",
    [
      { value: 'data.amount', isFromResponse: true },
      { label: 'To', value: 'mobile' },
    ],
  ],
])('a payment is repeated with its amount, also if its receipt %s', (_, lines) => {
  const repeated = repeatedLines({ transaction: { details: lines } }, transaction, false)
  expect(repeated.map(({ label, value, sent }) => [label, value, sent])).toEqual([
    ['To', 'mobile', '0925'],
    ['Amount', 'amount', '1000'],
  ])
})

test('a scheduled payment keeps the sent values, and the texts that the user saw', () => {
  const data = { dataAmount: 5, dataAmountLabel: '5 GB' }
  const card = { card: '9876543210', cardLabel: '******3210' }
  const request = { payee: 501, payeeLabel: 'Ma Su', ...card, ...data, once: 'id', fee: 0 }
  const paid = { ...transaction, request, requestTransactionId: 'id', displayValues: { card: 'My card' } }
  const names = ['payee', 'card', 'dataAmount', 'once', 'fee']
  const lines = repeatedLines({ transaction: { details: names.map((value) => ({ value })) } }, paid, false)
  expect(lines.map(({ display }) => display)).toEqual(['Ma Su', 'My card', '5 GB', '0'])

  const order = parseResponse([{ row: [field('transaction-details', 'trnDetails')] }])
  const sentOf = (given: typeof lines | undefined) =>
    fillPage(order, { lines: given }).page_field_configuration[0]?.row[0]?.options.updatedValue
  const sent = { payee: 501, payeeLabel: 'Ma Su', card: '9876543210', cardLabel: 'My card', ...data, fee: 0 }
  expect(sentOf(lines)).toEqual(sent)
  // The saved schedule shows the same texts, and sends the same values after a change.
  const saved = [...names, 'note'].map((value) => ({ label: value, value }))
  const savedLines = scheduleLines({ trnDetails: sent, transactionObject: { details: saved } })
  expect(savedLines?.map(({ display }) => display)).toEqual(['Ma Su', 'My card', '5 GB', '-', '0', '-'])
  expect(sentOf(savedLines)).toEqual(sent)
})

test('the prices of several ticked items are repeated as they were sent, but shown as one amount', () => {
  const ticked = { ...transaction, request: { amount: [500, '70'] }, displayValues: { amount: 'Bag, Seat' } }
  const [line] = repeatedLines({ transaction: { details: [{ value: 'amount' }] } }, ticked, false)
  expect(line).toMatchObject({ sent: [500, '70'], display: '570' })
})
