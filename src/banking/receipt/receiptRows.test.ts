import { expect, test, vi } from 'vitest'
import { plainWords } from '@/core/text/markup'
import { readReceipt } from '@/forms/options/receiptOptions'
import { readAmount } from '@/store/bindings'
import { balanceAfter } from '../payment/amounts'
import { paymentPage } from '../payment/samples.testing'
import { startTransaction } from '../payment/startTransaction'
import type { FormOptions } from '@/forms/open/host'
import { field, openForm } from '@/forms/open/samples.testing'
import { receiptNote } from './receiptNote'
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
const fromBank = (path: string) => ({ label: 'Told', value: path, isFromResponse: true })

const transactionOf = (changes: Partial<Transaction> = {}): Transaction => ({
  request: { amount: 100 },
  hiddenRequest: {},
  isDelete: false,
  transactionId: '',
  walletId: 'EMONEY',
  charges: { fees: '5', discount: '0' },
  ...changes,
})
const charges = (fees: string, discount = '0') => transactionOf({ charges: { fees, discount } })
const answered = (data: unknown) => transactionOf({ answer: { statusCode: 200, responseCode: 0, data } })
const charged = (value: unknown) => answered({ charges: [{}, { 'Transaction Unit': 'FEES', 'Unit Amount': value }] })

test.each([
  ['a total that includes the fee', [amount, total], transactionOf(), ['Amount 100', 'Total 105.00']],
  ['a total that would only repeat the amount', [amount, total], charges('0'), ['Amount 100']],
  ['a total above the amount', [total, amount], transactionOf(), ['Total 105.00', 'Amount 100']],
  [
    'a value in several languages',
    [fromBank('data.offer')],
    answered({ offer: { locale: { en: 'Gold', mm: 'ရွှေ' } } }),
    ['Told Gold'],
  ],
  ['a total, but no charges', [total, amount], charges(''), ['Amount 100']],
  ['a discount', [amount, total], charges('0', '10'), ['Amount 100', 'Total 90.00']],
  ['a discount as high as the amount', [amount, total], charges('0', '100'), ['Amount 100']],
  [
    'two amounts',
    [amount, { label: 'Tip', value: 'tipAmount' }, total],
    transactionOf({ request: { amount: 100, tipAmount: 20 }, addedAmounts: ['tipAmount'] }),
    ['Amount 100', 'Tip 20', 'Total 125.00'],
  ],
  [
    'a total of the first lines, and one of all lines',
    [amount, { ...total, label: 'Goods' }, { label: 'Tip', value: 'tipAmount' }, total],
    transactionOf({ request: { amount: 100, tipAmount: 20 }, addedAmounts: ['tipAmount'] }),
    ['Amount 100', 'Goods 105.00', 'Tip 20', 'Total 125.00'],
  ],
  [
    'a price that only the bank knows, and a fee that has no line',
    [{ label: 'Pack', value: 'pack' }, total],
    transactionOf({ request: { pack: '5 GB' } }),
    ['Pack 5 GB', 'Fees Ks 5.00'],
  ],
  [
    'a total that is the only price in the request',
    [total],
    transactionOf({ request: { totalAmount: '5000' } }),
    ['Total 5000'],
  ],
  [
    'an amount and a quantity',
    [amount, total],
    transactionOf({ request: { amount: 100, quantity: '3' } }),
    ['Amount 100', 'Total 305.00'],
  ],
  [
    'amounts that would have rounding errors as floats',
    [amount, { label: 'Total', value: 'total' }],
    transactionOf({ request: { amount: '0.1' }, charges: { fees: '0.2', discount: '' } }),
    ['Amount 0.1', 'Total 0.3'],
  ],
  [
    'a formatted amount',
    [{ ...amount, ...formatted }, total],
    transactionOf({ request: { amount: '1234567.5' } }),
    ['Amount 1,234,567.50', 'Total 1,234,572.50'],
  ],
  [
    'texts with "amount" or "total" in their names, which are no money',
    [amount, ...['amountNote', 'totalPassengers'].map((value) => ({ label: value, value })), total],
    transactionOf({ request: { amount: 'Ks 100', amountNote: '50 eggs', totalPassengers: '3' } }),
    ['Amount Ks 100', 'amountNote 50 eggs', 'totalPassengers 3', 'Total 105.00'],
  ],
  ['a fee that can not be read', [amount, total], charges('n/a'), ['Amount 100', 'Total -']],
  [
    'a picked offer that has a code as its amount',
    [amount],
    transactionOf({ request: { amount: 'MB500', amountLabel: '500 MB' } }),
    ['Amount 500 MB'],
  ],
  [
    'an amount without a number',
    [amount, total],
    transactionOf({ request: { amount: 'some' } }),
    ['Amount some', 'Total -'],
  ],
  [
    'labels of choices, and hidden fields',
    [
      { label: 'Bank', value: 'bank', ...formatted },
      { label: 'Id', value: 'id' },
      { label: 'Note', value: 'note' },
    ],
    transactionOf({
      request: { amount: 100, bank: 7, bankLabel: 'First Bank', id: 1, note: 'null' },
      hiddenRequest: { id: 1 },
    }),
    ['Bank First Bank', 'Note -'],
  ],
  ["a fee from the bank's answer", [fee, amount], charged('20'), ['Fee 20.00', 'Amount 100']],
  ['a fee of 0', [fee, amount], charged('0.00'), ['Amount 100']],
  ["a fee that is missing from the bank's answer", [fee, amount], answered({ charges: 'none' }), ['Amount 100']],
  [
    "values of the bank's answer",
    [fromBank('data.amount'), fromBank('data.code'), { ...fromBank('data.none'), ...formatted }],
    answered({ amount: '0.00', code: '0.00' }),
    ['Told 0', 'Told 0.00', 'Told -'],
  ],
  [
    'an answer that was lost',
    [fee, amount],
    { ...charged('20'), summary: charged('20').answer, answer: { statusCode: 200, responseCode: 2 } },
    ['Fee 20.00', 'Amount 100'],
  ],
  [
    'a refusal without data, so that only the summary describes the order',
    [
      fromBank('data.name'),
      fromBank('data.Status'),
      fromBank('data.txnStatus'),
      fromBank('data.result_desc'),
      fromBank('data.billResult.owner'),
      fromBank('data.balanceData.0.unused'),
      fromBank('message'),
    ],
    transactionOf({
      summary: {
        statusCode: 200,
        responseCode: 0,
        message: 'Success',
        data: {
          name: 'Min Thu',
          Status: 'Success',
          txnStatus: 'SUCCESS',
          result_desc: 'Done',
          billResult: { owner: 'Su' },
          balanceData: [{ unused: '9000' }],
        },
      },
      answer: { statusCode: 200, responseCode: 1, message: 'Refused', data: {} },
    }),
    ['Told Min Thu', 'Told -', 'Told -', 'Told -', 'Told Su', 'Told -', 'Told Refused'],
  ],
  [
    'a lost answer and no summary, so that only the form describes the order',
    [
      fromBank('data.name'),
      fromBank('data.amount'),
      fromBank('data.transactionId'),
      fromBank('data.none'),
      fromBank('data.estate'),
      fromBank('data.availableSeats'),
      { ...fee, value: 'amount' },
    ],
    transactionOf({
      request: {
        amount: '1500',
        name: 'Golden Tea Shop',
        transactionId: 'of the OTP',
        estate: 'Lake',
        availableSeats: 3,
      },
      answer: { statusCode: 200, responseCode: 2 },
    }),
    ['Told Golden Tea Shop', 'Told 1500', 'Told -', 'Told -', 'Told Lake', 'Told 3', 'Fee -'],
  ],
  [
    'a lost answer, and a summary that has only the fee',
    [fromBank('data.name'), fee],
    transactionOf({
      request: { name: 'Golden Tea Shop' },
      summary: charged('20').answer,
      answer: { statusCode: 200, responseCode: 2 },
    }),
    ['Told Golden Tea Shop', 'Fee 20.00'],
  ],
  [
    'a name from the form, which the bank has not confirmed yet',
    [fromBank('data.name'), amount],
    transactionOf({ request: { name: 'Min Thu', amount: 100 } }),
    ['Told -', 'Amount 100'],
  ],
  [
    "a lost answer, and a voucher's PIN that has the same name as the user's own",
    [fromBank('data.pin'), fromBank('data.cardNumber')],
    transactionOf({
      request: { amount: 100, pin: '1234', cardNumber: '9400' },
      answer: { statusCode: 200, responseCode: 2 },
    }),
    ['Told -', 'Told 9400'],
  ],
  [
    'a lost answer, and a fee that has the same name as the amount',
    [{ ...fee, value: 'amount' }, amount],
    transactionOf({ answer: { statusCode: 200, responseCode: 2 } }),
    ['Fee -', 'Amount 100'],
  ],
  [
    "texts of any length, in the bank's order",
    [{ label: 'To', value: 'name' }, { label: 'Note', value: 'note' }, amount],
    transactionOf({ request: { amount: '4500', name: 'Golden Tea Shop '.repeat(5).trim(), note: 'Rent' } }),
    [`To ${'Golden Tea Shop '.repeat(5).trim()}`, 'Note Rent', 'Amount 4500'],
  ],
  [
    'cashback in the answer, which only the receipt of a past payment shows',
    [amount],
    answered({ cashback: 3 }),
    ['Amount 100'],
  ],
  ['a single line that is incomplete', [{ label: 'Amount' }, {}], transactionOf(), []],
])('the lines of a receipt with %s', (_what, details, transaction, lines) => {
  expect(receiptRows(details, transaction).map(({ label, value }) => `${label} ${value}`)).toEqual(lines)
})

test.each([
  [
    'amounts are formatted, and there is no total',
    [amount, { label: 'Price', value: 'priceAmount' }, total],
    transactionOf({ request: { amount: '1500', amountLabel: '2500' } }),
    ['Amount 2,500.00', 'Price 0.00'],
  ],
  [
    'a price of 0 is hidden',
    [
      { ...fromBank('data.Unit Amount'), label: 'Price' },
      fromBank('data.none.Unit Amount'),
      fromBank('data.payAmount'),
      { ...fromBank('data.left'), ...formatted },
    ],
    answered({ 'Unit Amount': '2.5', payAmount: 25000, left: 0 }),
    ['Price 2.50', 'Told 25,000.00', 'Told 0'],
  ],
  [
    'a line can be a picture of a QR code',
    [
      { ...fromBank('data.picture'), showQrCode: true, showRedirectLink: true },
      { ...fromBank('data.none'), showQrCode: true },
    ],
    answered({ picture: 'iVBO' }),
    ['Told iVBO code link', 'Told -'],
  ],
])("on a page with the user's QR codes, %s", (_what, details, transaction, lines) => {
  const rows = receiptRows(details, transaction, { showsCodes: true })
  const drawn = rows.map(({ label, value, isCode, hasLink }) =>
    [label, value, isCode && 'code', hasLink && 'link'].filter(Boolean).join(' '),
  )
  expect(drawn).toEqual(lines)
})

/** Opens a form. `confirm` submits it, and returns the lines of the confirmation. */
function openPage(rows: Parameters<typeof openForm>[0]) {
  const onSubmit = vi.fn<NonNullable<FormOptions['onSubmit']>>()
  async function confirm(...names: readonly string[]) {
    await opened.form.submit()
    const details = names.map((value) => ({ label: value, value }))
    const page = paymentPage({ confirm_configuration: { transaction: { details } } })
    const transaction = startTransaction(onSubmit.mock.lastCall![0], page, { userIdentifier: 'me' })
    return receiptRows(details, transaction).map(({ label, value }) => `${label}: ${value}`)
  }
  const opened = openForm(rows, { onSubmit })
  return { ...opened, confirm }
}

test.each([
  ['5', ['Total 105.00']],
  // The total can't be known, so the amount must be heard.
  ['free', ['Amount 100', 'Fee free', 'Total -']],
])('with the fee "%s", a screen reader reads %j before the user confirms', (fees, expected) => {
  const sent = { ...charged(fees), charges: { fees, discount: '0' } }
  const read = receiptRows([amount, fee, total], sent).filter(({ isInTotal }) => !isInTotal)
  expect(read.map(({ label, value }) => `${label} ${value}`)).toEqual(expected)
})

test('the total of received money is lower by the fee, and higher by the discount', () => {
  expect(receiptRows([amount, total], charges('20', '5'), { deductAmount: false })[1]?.value).toBe('85.00')
})

test('the total ignores amounts of labels, and those that were converted into the amount', async () => {
  const { at, confirm } = openPage([
    field('label', 'dueAmount', { defaultValue: 'Ks 98,000.00' }),
    field('text-conversion', 'foreignAmount', { convertingValue: '0.98', separator: '=' }),
    field('text', 'tipAmount'),
  ])
  at('foreignAmount').set('100000')
  at('tipAmount').set('500')
  expect((await confirm('dueAmount', 'foreignAmount', 'amount', 'tipAmount', 'total')).at(-1)).toBe('total: 98500')
})

test.each([
  ['the price and the full price', { amount: 'ProductAmount', amountWithFee: 'ProductAmountWithFee' }, '120'],
  ['both in the other order', { amountWithFee: 'ProductAmountWithFee', amount: 'ProductAmount' }, '120'],
  ['the full price as the amount', { priceAmount: 'ProductAmount', amount: 'ProductAmountWithFee' }, '125'],
  ['no amount', { priceAmount: 'ProductAmount', fullAmount: 'ProductAmountWithFee' }, '120'],
  ['a hidden price', { priceAmount: 'ProductAmount', fullAmount: 'ProductAmountWithFee' }, '125', 'priceAmount'],
])('the total counts a voucher once if the page has %s', async (_, paths, total, hidden?: string) => {
  const prices: Readonly<Record<string, string>> = { ProductAmount: '100.00', ProductAmountWithFee: '105.00' }
  const fields = Object.entries(paths).map(([name, responseBindFrom]) =>
    field(name === hidden ? 'hidden' : 'text', name, { responseBindFrom, defaultValue: prices[responseBindFrom] }),
  )
  const { confirm } = openPage([...fields, field('text', 'tipAmount', { defaultValue: '20' })])
  expect((await confirm(...Object.keys(paths), 'tipAmount', 'total')).at(-1)).toBe(`total: ${total}`)
})

test('a confirmation shows the texts that the user saw in the form, not the values that are sent', async () => {
  const list = [
    { label: 'Main wallet', value: 'W001' },
    { label: 'Savings', value: 'W017' },
  ]
  const { at, confirm } = openPage([
    field('wallet-widget', 'wallets', { to: { type: '1', name: 'into' } }),
    field('occurrence', 'when'),
    field('checkbox', 'extras', { options: list }),
    field('datepicker', 'day', { displayFormat: 'DD/MM/YYYY', defaultValue: '2026-03-05' }),
    field('timepicker', 'hour', { displayFormat: 'hh:mm A', defaultValue: '14:07' }),
    field('switch', 'alert', { defaultValue: true }),
    field('switch', 'sms', { defaultValue: false }),
    field('switch', 'mail', { defaultValue: 1 }),
    field('file', 'paper'),
  ])
  at('wallets').setItems(list, 'to')
  at('wallets').choose(list[1], 'to')
  const days = { startDate: '2126-03-02', endDate: '2126-05-29' }
  at('when').set({ type: '2', weeks: ['1', '5'], times: 9, periods: 'AM', ...days })
  list.forEach((item) => at('extras').choose(item))
  at('paper').setFile({ uri: 'file:///1.jpg', fileName: 'contract.jpg', fileSize: 9, type: 'image/jpeg' })

  expect(await confirm('into', 'when', 'extras', 'day', 'hour', 'alert', 'sms', 'mail', 'paper')).toEqual([
    'into: Savings',
    'when: Weekly: Monday, Friday @ 9 AM, 02 Mar 2126 - 29 May 2126',
    'extras: Main wallet, Savings',
    'day: 05/03/2026',
    'hour: 02:07 PM',
    'alert: YES',
    'sms: NO',
    'mail: YES',
    'paper: contract.jpg',
  ])
  at('when').set({ type: '3', month: 31, times: 9, periods: 'PM', ...days })
  expect(await confirm('when', 'day')).toEqual([
    'when: Monthly: 31 @ 9 PM, 02 Mar 2126 - 29 May 2126',
    'day: 05/03/2026',
  ])
})

test('a confirmation shows the chosen account, also if the owner has two', async () => {
  const options = ['Savings 111', 'Rent 222'].map((label, value) => ({ label, value, name: 'Daw Hla' }))
  const { at, confirm } = openPage([field('select', 'account', { options })])
  at('account').choose(options[1])
  expect(await confirm('account')).toEqual(['account: Rent 222'])
})

test('a confirmation shows all values that make up the label of a choice', async () => {
  const label = (...values: readonly string[]) => values.map((value) => ({ value, displayInSelect: 1 }))
  const options = [
    { label: label('Golden Bank', '111'), value: 'A1' },
    { label: label('River Bank', '222'), value: 'A2' },
  ]
  const { at, confirm } = openPage([field('select', 'account', { options })])
  at('account').choose(options[1])
  expect(await confirm('account')).toEqual(['account: River Bank · 222'])
})

test('a confirmation shows the ticked offer, also if another one has the same value', async () => {
  const options = ['Small', 'Large'].map((label) => ({ label, value: 'pack' }))
  const { at, confirm } = openPage([field('checkbox', 'extras', { options })])
  at('extras').choose(options[1])
  expect(await confirm('extras')).toEqual(['extras: Large'])
})

test.each([
  ['the price of all', { responseBindIn: 'amount' }, ['amount: 30000']],
  ['the price of one piece', { responseBindIn: 'sum' }, ['amount: 30000', 'total: 90000']],
])('the total is right if the amount of a quantity field is %s', async (_what, options, lines) => {
  const { at, confirm } = openPage([
    field('quantity', 'quantity', { amount: { defaultValue: '10000' }, ...options }),
    field('hidden', 'sum'),
    field('text', 'amount', { defaultValue: '30000' }),
  ])
  at('quantity').set('3')
  expect(await confirm('amount', 'total')).toEqual(lines)
})

test.each([
  ['a tip that only the confirmation shows', ['amount', 'tipAmount', 'total'], ['amount', 'total'], '1220'],
  ['an income without a total', ['amount', 'incomeAmount'], ['amount'], '1020'],
  ['an income below the total', ['amount', 'total', 'incomeAmount'], ['amount', 'total'], '1020'],
  ['a tip that is listed twice', ['tipAmount', 'amount', 'tipAmount', 'total'], ['amount', 'total'], '1220'],
  ['no field called "amount"', ['billAmount', 'total'], ['billAmount'], '720', { billAmount: '700' }],
  ['the amount under another name', ['payAmount', 'total'], ['total'], '720', { amount: '700', payAmount: '700' }],
  [
    'the price of a chosen pack',
    ['pack', 'packDisplayAmount', 'amount', 'total'],
    ['amount'],
    '720',
    { amount: '700', pack: 'P5', packDisplayAmount: '700', packData: {} },
  ],
])(
  'confirmation, receipt, note and balance have the same total with %s',
  (_, confirmed, received, sum, request?: Record<string, unknown>) => {
    const configured = (names: readonly string[]) => ({
      transaction: {
        details: [...names, 'mobile'].map((value) => ({ label: value, value })),
        transactionNote: { custom: '{amount}' },
      },
    })
    const page = paymentPage({
      confirm_configuration: configured(confirmed),
      receipt_configuration: configured(received),
    })
    const data = request ?? { amount: '1000', tipAmount: '200', incomeAmount: '900000' }
    const started = startTransaction(undefined, page, { userIdentifier: 'me', request: { data } })
    const payment = { transaction: { ...started, charges: { fees: '20', discount: '0' } }, deductAmount: true }
    const totals = [page.confirm_configuration, page.receipt_configuration].flatMap((configuration) =>
      receiptRows(readReceipt(configuration)?.transaction?.details, payment.transaction).filter(
        ({ isTotal }) => isTotal,
      ),
    )
    const note = receiptNote(readReceipt(page.receipt_configuration)!, {
      ...payment,
      serviceName: '',
      status: 'success',
    })
    const left = balanceAfter(readAmount(5000)!, payment)?.toFixed()
    expect(new Set([...totals.map(({ value }) => value), plainWords(note)])).toEqual(new Set([sum]))
    expect(left).toBe(String(5000 - Number(sum)))
  },
)
