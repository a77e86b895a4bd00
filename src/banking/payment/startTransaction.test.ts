import { expect, test, vi } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field, openForm, pageOf } from '@/forms/open/samples.testing'
import type { FormSubmitPayload } from '@/forms/page/types'
import { confirmedLines } from '../receipt/confirmedLines'
import { receiptNote } from '../receipt/receiptNote'
import { paymentRecord } from '../receipt/paymentRecord'
import { readDisplayValue, receiptRows, valuesForTexts } from '../receipt/receiptRows'
import { walletChange } from './amounts'
import { paymentPage } from './samples.testing'
import { sentRequest } from './sentRequest'
import { startTransaction } from './startTransaction'
import type { Sender } from './startTransaction'

type Loose = Readonly<Record<string, unknown>>

const start = (
  typed: Loose | undefined,
  sender: Partial<Sender> = {},
  flow_configuration: Loose = {},
  hidden: readonly string[] = [],
) => {
  const fields = Object.keys(typed ?? {}).map((name) => ({
    input_type: hidden.includes(name) ? ('hidden' as const) : ('text' as const),
    isVisible: true,
    options: { name },
    indexAt: { row: 0, col: 0 },
  }))
  const payload = {
    enteredNames: [],
    hiddenRequest: {},
    buttonName: '',
    cleanPwd: false,
    isDelete: false,
    customCall: false,
    fields,
  }
  return startTransaction(typed && { ...payload, request: typed }, paymentPage({ flow_configuration }), {
    userIdentifier: 'me',
    ...sender,
  })
}

const bank = { bankType: 0, extraParam: 'GOLDEN' }
const agentPage = { switchMobile: true }

type Case = [string, expected: Loose, typed?: Loose, sender?: Partial<Sender>, flow?: Loose, hidden?: string[]]

test.each<Case>([
  ['the form and its user', { amount: '1', userIdentifier: 'me' }, { amount: '1', userIdentifier: 'you' }],
  ['only the user, if there is no other side to switch with', { userIdentifier: 'me' }, {}, {}, agentPage],
  [
    'the bank, and the visible number',
    { toUser: 'you', userIdentifier: 'me', bankName: 'GOLDEN' },
    { toUser: 'you' },
    bank,
  ],
  [
    'the bank, and the user on both sides',
    { toUser: 'me', userIdentifier: 'me', bankName: 'GOLDEN' },
    { toUser: '' },
    bank,
    {},
    ['toUser'],
  ],
  ['a bank without another side', { userIdentifier: 'me', bankName: 'GOLDEN' }, {}, bank],
  ['no bank for other records', { toUser: 'you', userIdentifier: 'me' }, { toUser: 'you' }, { ...bank, bankType: -1 }],
  [
    'the values from the previous screen',
    { userIdentifier: 'me', note: 'a', place: { x: 1, y: 2 }, fee: 3, token: 'T1', kind: 'new' },
    { note: 'a', place: { y: 2 }, kind: 'old' },
    {
      request: { data: { note: 'c', place: { x: 1, y: 1 }, fee: 3 } },
      details: { note: 'b', token: 'T1', kind: 'new' },
    },
    {},
    ['kind', 'place'],
  ],
  ['only the user, without a form', { userIdentifier: 'me' }, undefined],
  [
    'the values from the previous screen, without a form',
    { userIdentifier: 'you' },
    undefined,
    { request: { data: { userIdentifier: 'you' } } },
  ],
])('a request has %s', (_, expected, typed, sender, flow, hidden) => {
  expect(start(typed, sender, flow, hidden).request).toEqual(expected)
})

/** Fills in a form and submits it. */
async function submit(fields: readonly Loose[], typed: Loose = {}, savedData: Loose = {}) {
  const sent = Promise.withResolvers<FormSubmitPayload>()
  const form = createForm(pageOf(fields), { savedData, onSubmit: sent.resolve })
  form.open()
  Object.entries(typed).forEach(([name, value]) => form.find(name)?.set(value))
  await form.submit()
  return sent.promise
}

const page = paymentPage()

test.each<[string, ReturnType<typeof field>[], Partial<Sender>, Loose, Loose]>([
  ['has another bank', [field('text', 'bankName')], bank, { bankName: 'RIVER' }, { bankName: 'RIVER' }],
  ['has an empty field for the bank', [field('text', 'bankName')], bank, {}, {}],
  [
    'has an empty, locked field for the bank',
    [field('text', 'bankName', { isDisabled: true })],
    bank,
    {},
    { bankName: 'GOLDEN' },
  ],
  ['has a hidden bank', [field('hidden', 'bankName', { defaultValue: 'RIVER' })], bank, {}, { bankName: 'GOLDEN' }],
  [
    'has an empty note, unlike an earlier payment',
    [field('text', 'note')],
    { details: { note: 'rent', token: 'T1' }, request: { data: { note: 'gift', place: 1 } } },
    {},
    { token: 'T1', place: 1 },
  ],
  [
    'has another payee',
    [field('text', 'toUser')],
    { details: { toUser: '0911' }, request: { data: { toUser: '0911' } } },
    { toUser: '0955' },
    { toUser: '0955' },
  ],
  [
    'has the idempotency key in a field with another name',
    [field('hidden', 'reference', { responseBindFrom: 'requestTransactionId', defaultValue: 'mine' })],
    {
      requestTransactionId: 'mine',
      details: { reference: 'old', requestTransactionId: 'old' },
      request: { data: { requestTransactionId: 'older' } },
    },
    {},
    { reference: 'mine', requestTransactionId: 'mine' },
  ],
])(
  'values from the previous screen do not replace those of a form that %s',
  async (_, fields, sender, typed, expected) => {
    const { request } = startTransaction(await submit(fields, typed), page, { userIdentifier: 'me', ...sender })
    expect(request).toEqual({ page_id: expect.anything() as unknown, userIdentifier: 'me', ...expected })
  },
)

test.each([
  ['mobile', '09250000002'],
  ['bankName', 'River Bank'],
])("somebody's saved account keeps its %s, whatever the user chooses beside it", async (name, value) => {
  const purpose = field('select', 'purpose', { options: [{ label: 'Rent', value: 'RENT' }] })
  const payload = await submit([field('hidden', name, { defaultValue: value }), purpose], { purpose: 'RENT' })
  const { request } = startTransaction(payload, page, { userIdentifier: 'me', bankType: 2 })
  expect(request).toMatchObject({ [name]: value, purpose: 'RENT' })
})

/** The lines of a receipt with these values and a total. */
async function linesOf(
  fields: readonly ReturnType<typeof field>[],
  typed: Loose,
  names: readonly string[],
  sender = {},
) {
  const lines = [...names, 'total'].map((name) => ({ label: name, value: name }))
  const listed = paymentPage({ receipt_configuration: { transaction: { details: lines } } })
  const transaction = startTransaction(await submit(fields, typed), listed, { userIdentifier: 'me', ...sender })
  return Object.fromEntries(receiptRows(lines, transaction).map(({ label, value }) => [label, value]))
}

test('the receipt shows a payee from the previous screen, also if the form hides its own field for it', async () => {
  const isOff = { isDependent: true, dependency: [{ name: 'who', value: 'other' }] }
  const rows = [field('text', 'who'), field('text', 'toUser', isOff)]
  const sender = { details: { toUser: '0911' } }
  expect(await linesOf(rows, { who: 'me' }, ['toUser'], sender)).toEqual({ toUser: '0911' })
})

const offer = { label: '1,000 Ks', value: 1000, displayAmount: '1000' }
const rate = { convertingValue: 2100, hiddenFieldName: 'amount' }
const tickets = { quantity: 3, amount: { defaultValue: 2 }, responseBindIn: 'dollars' }

test.each<[string, ReturnType<typeof field>[], Loose, Loose]>([
  [
    'if its label is sent, too',
    [field('radio', 'amount', { options: [offer], defaultValue: 1000 }), field('text', 'amountTip')],
    { amountTip: '50' },
    { amount: '1000', amountLabel: '1,000 Ks', amountDisplayAmount: '1000', amountTip: '50', total: '1050' },
  ],
  [
    'if it is converted into another field',
    [field('text', 'amountUSD', rate), field('hidden', 'amount'), field('text', 'amountTip')],
    { amountUSD: '10', amountTip: '50' },
    { amountUSD: '10', amount: '21000.00', amountTip: '50', total: '21050' },
  ],
  [
    'if it is the price of several tickets in dollars',
    [
      field('quantity', 'quantity', { ...tickets, defaultValue: 3 }),
      field('text-conversion', 'dollars', { convertingValue: 1000 }),
      field('text', 'amountTip'),
    ],
    { amountTip: '50' },
    { quantity: '3', amount: '6000', amountTip: '50', total: '6050' },
  ],
  [
    'if the user types it in dollars',
    [field('text-conversion', 'amount', { convertingValue: 2100 }), field('text', 'amountTip')],
    { amount: '10', amountTip: '50' },
    { amount: '21000', amountTip: '50', total: '21050' },
  ],
  [
    'if a label with the same name shows it, too',
    [field('text', 'amount'), field('label', 'amountTip', { defaultValue: '100' }), field('text', 'amountTip')],
    { amount: '1000', amountTip: '50' },
    { amount: '1000', amountTip: '50', total: '1050' },
  ],
])('the total has each amount only once: %s', async (_, fields, typed, expected) => {
  const names = Object.keys(expected).filter((name) => name !== 'total')
  expect(await linesOf(fields, typed, names)).toEqual(expected)
})

test.each([
  ['above', ['hidden', 'wallet-widget']],
  ['below', ['wallet-widget', 'hidden']],
])('the wallet that the user has chosen pays, not that of a hidden field %s', async (_, types) => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const options = { hidden: { defaultValue: 'EMONEY' }, 'wallet-widget': { from: { type: '1', name: 'wallet' } } }
  const { at, form } = openForm(
    types.map((type) => field(type, type === 'hidden' ? 'wallet' : 'wallets', options[type as keyof typeof options])),
    { onSubmit },
  )
  const points = { value: 'POINTS', label: 'Points' }
  at('wallets').setItems([points], 'from')
  at('wallets').choose(points, 'from')
  await form.submit()
  const sender = { userIdentifier: 'me', details: { wallet: 'EMONEY' } }
  const { request, displayValues } = startTransaction(onSubmit.mock.lastCall?.[0], page, sender)
  expect([request.wallet, displayValues?.wallet]).toEqual(['POINTS', 'Points'])
})

test("an agent pays in the customer's name, but sees the typed number", () => {
  const payment = start({ mobile: 'you', amount: '5' }, {}, agentPage)
  expect(payment.request).toEqual({ mobile: 'you', amount: '5', userIdentifier: 'me' })
  expect(sentRequest(payment)).toEqual({ mobile: 'me', amount: '5', userIdentifier: 'you' })
})

test('the customer whom an agent has typed counts, not an empty hidden field', async () => {
  const payload = await submit([field('hidden', 'mobile', { defaultValue: '' }), field('text', 'toUser')], {
    toUser: 'you',
  })
  const payment = startTransaction(payload, paymentPage({ flow_configuration: agentPage }), { userIdentifier: 'me' })
  expect(sentRequest(payment)).toMatchObject({ userIdentifier: 'you', toUser: 'me' })
})

test('a value of an earlier payment is sent as the bank has written it, not as a label shows it', async () => {
  const label = (name: string, options: Loose) => field('label', name, { responseBindFrom: name, ...options })
  const details = { amount: '1000', voucher: '987654' }
  const labels = [
    label('amount', { showCurrency: true }),
    label('voucher', { displayAsMask: { enabled: true, lastCharacters: '3' } }),
  ]
  const payload = await submit(labels, {}, details)
  expect(payload.request).toMatchObject({ amount: 'Ks 1000', voucher: '987654' })
  const { request } = startTransaction(payload, page, { userIdentifier: 'me', details })
  expect(request).toMatchObject(details)
})

test('the bank gets the whole number of which a label shows only the end, but the receipt keeps the stars', async () => {
  const stars = { responseBindFrom: 'account', displayAsMask: { enabled: true, lastCharacters: '3' } }
  const payload = await submit(
    [field('label', 'account', stars), field('text', 'amount')],
    { amount: '5' },
    {
      account: '987654',
    },
  )
  const payment = startTransaction(payload, page, { userIdentifier: 'me' })
  expect(payment.request).toMatchObject({ account: '987654', amount: '5' })
  expect(receiptRows([{ value: 'account' }, { value: 'amount' }], payment).map(({ value }) => value)).toEqual([
    '***654',
    '5',
  ])
})

const stars = { displayAsMask: { enabled: true, lastCharacters: '3' } }

test('if the previous screen passes another account than the one in a masked label, the user sees which one is paid', async () => {
  const account = field('label', 'account', { responseBindFrom: 'account', ...stars })
  const payload = await submit([account], {}, { account: '987654' })
  const payment = startTransaction(payload, page, { userIdentifier: 'me', details: { account: '111222' } })
  expect([payment.request.account, readDisplayValue(payment, 'account')]).toEqual(['111222', '111222'])
})

test.each([
  ['label', field('label', 'account', { responseBindFrom: 'account', ...stars })],
  ['list', field('select', 'account', { options: [{ label: '987654', value: '987654' }], ...stars })],
])('texts of the bank show the stars of a number in a %s, too', async (_, shown) => {
  const payload = await submit([shown], { account: '987654' }, { account: '987654' })
  const wording = { default: false, custom: 'To {account}' }
  const texts = paymentPage({
    confirm_configuration: { header: { type: '1', title: { onConfirm: wording } } },
  })
  const transaction = startTransaction(payload, texts, { userIdentifier: 'me' })
  const receipt = { transaction: { transactionNote: wording } }
  const note = receiptNote(receipt, { transaction, status: 'success', serviceName: '', deductAmount: true })
  expect([...confirmedLines(texts, transaction), note]).toEqual(['To ***654', 'To ***654'])
})

test('the last matching entry of the page decides which wallet pays', () => {
  const list = [
    { field: 'pocket', value: 'points', externalId: 'POINTS' },
    { field: 'kind', value: 1, externalId: 'VIDIV' },
  ]
  const walletOf = (typed: Loose, enabled = true) => start(typed, {}, { wallets: { enabled, list } }).walletId
  expect(walletOf({ pocket: 'points', kind: 1 })).toBe('VIDIV')
  expect(walletOf({ pocket: 'points', kind: '1' })).toBe('POINTS')
  expect([walletOf({}), walletOf({ kind: 1 }, false)]).toEqual(['EMONEY', 'EMONEY'])
})

const priced = (type: string, defaultValue: unknown, ...options: readonly Loose[]) =>
  field(type, 'extraAmount', { options, defaultValue })
const [bag, seat] = [
  { label: 'Bag', value: 500 },
  { label: 'Seat', value: '70' },
]
test.each<[string, ReturnType<typeof field>, Loose]>([
  ['a choice by its name', priced('select', 500, bag), { extraAmount: '500', total: '1500' }],
  [
    'a price per month',
    priced('radio', 500, { label: '500 per month', value: 500 }),
    { extraAmount: '500', total: '1500' },
  ],
  ['several ticked items', priced('checkbox', [500, '70'], bag, seat), { extraAmount: '570', total: '1570' }],
  ['nothing', priced('checkbox', [], bag, seat), { extraAmount: '-' }],
  ['cashback', priced('checkbox_cashback', [500], bag), { extraAmount: '500' }],
  ['a text about an amount', field('text', 'amountNote', { defaultValue: '2 bags' }), { amountNote: '2 bags' }],
  [
    'a price that nobody can read',
    field('text', 'tipAmount', { defaultValue: '1,5' }),
    { tipAmount: '1,5', total: '-' },
  ],
])('the total has the price of what the user chooses in addition: %s', async (_, choice, expected) => {
  const names = ['amount', choice.options.name ?? '']
  const lines = await linesOf([field('text', 'amount'), choice], { amount: '1000' }, names)
  expect(lines).toEqual({ amount: '1000', ...expected })
})

test('a payment for several ticked items is the sum of their prices', async () => {
  const bags = field('checkbox', 'amount', { options: [bag, seat], defaultValue: [500, '70'] })
  const payment = startTransaction(await submit([bags]), page, { userIdentifier: 'me' })
  const { request } = payment
  expect(request.amount).toEqual([500, '70'])
  expect(walletChange({ transaction: payment, deductAmount: true })?.toFixed()).toBe('570')
  // So are the titles of the bank, and the file of the receipt.
  expect([valuesForTexts(payment).amount, paymentRecord(payment).amount]).toEqual(['570', '570'])
})

test.each([
  ['', '-'],
  ['500', '500'],
])(
  "a bill's amount that only the bank can fill in is unknown while it is missing: %j",
  async (defaultValue, amount) => {
    const bill = field('text', 'amount', { required: true, isDisabled: true, defaultValue })
    const { request } = startTransaction(await submit([field('text', 'meter'), bill]), page, { userIdentifier: 'me' })
    expect(request.amount).toBe(amount)
  },
)

test.each([
  ['are those of the lookup', { owner: 'Min Thu', amount: '700' }, '222', { owner: 'Min Thu', amount: '700' }],
  ['stay if the user has kept the number', {}, '111', { owner: 'Ma Su', amount: '5000' }],
])("owner and amount of another meter than the previous screen's %s", async (_, found: Loose, typed, expected) => {
  const details = { meter: '111', owner: 'Ma Su', amount: '5000' }
  const looksUp = field('text', 'meter', { defaultValue: '111', blurBindIn: 'owner|amount' })
  const filled = ['owner', 'amount'].map((name) => field('hidden', name, { defaultValue: found[name] }))
  const { request } = startTransaction(await submit([looksUp, ...filled], { meter: typed }), page, {
    userIdentifier: 'me',
    details,
  })
  expect({ owner: request.owner, amount: request.amount }).toEqual(expected)
})

test.each([
  ['a lookup has found for the typed number', '700', '700'],
  ['the previous screen passes without a number, if the lookup has found none', undefined, '5000'],
])('the user pays the amount that %s', async (_, found, expected) => {
  const looksUp = field('text', 'student', { blurBindIn: 'owner|amount' })
  const payload = await submit([looksUp, field('hidden', 'amount', { defaultValue: found })], { student: '222' })
  const sender = { userIdentifier: 'me', details: { fee: 'Exam', amount: '5000' } }
  expect(startTransaction(payload, page, sender).request.amount).toBe(expected)
})

test('the amount of another meter is also its own if the lookup first fills in a month, which has the amount', async () => {
  const looksUp = field('text', 'meter', { defaultValue: '111', blurBindIn: 'month' })
  const month = field('select', 'month', { options: [{ label: 'May', value: '5' }], defaultValue: '5' })
  const fields = [looksUp, { ...month, options: { ...month.options, changeBindIn: 'amount' } }]
  const payload = await submit([...fields, field('hidden', 'amount', { defaultValue: '700' })], { meter: '222' })
  const details = { meter: '111', month: '4', amount: '5000' }
  expect(startTransaction(payload, page, { userIdentifier: 'me', details }).request.amount).toBe('700')
})

test('an empty value of the previous screen replaces no amount or account that the form shows', async () => {
  const payload = await submit(['amount', 'account'].map((name) => field('label', name, { defaultValue: '700' })))
  const details = { amount: '', account: null }
  const { request } = startTransaction(payload, page, { userIdentifier: 'me', details })
  expect(request).toMatchObject({ amount: '700', account: '700' })
})

const meter = field('text', 'meter', { blurBindIn: 'owner|amount', blurResponseField: 'owner|due' })
const priceOf = { changeBindIn: 'amount', changeResponseField: 'price' }
const pack = field('select', 'pack', { options: [{ label: 'A', value: 'A' }], ...priceOf })
const locked = field('text', 'amount', { isDisabled: true })
const hidden = field('hidden', 'amount')
const dollars = field('text', 'dollars', { hiddenFieldName: 'amount' })
const checksBill = {
  isExternalLink: { enabled: true, responseBindIn: [{ field: 'owner|amount', responseField: 'data.due' }] },
}

test.each([
  ['in a locked field, after a lookup', [meter, locked], { meter: '77' }, '-'],
  ['in a hidden field, after a lookup', [meter, hidden], { meter: '77' }, '-'],
  ['in a locked field, after a choice', [pack, locked], { pack: 'A' }, '-'],
  ['in a locked field, without its link', [{ input_type: 'link', options: checksBill }, locked], {}, '-'],
  [
    'in a hidden field, without the link of another one',
    [field('text', 'meter', { link: checksBill }), hidden],
    {},
    '-',
  ],
  ['in a field that the user can fill in', [meter, field('text', 'amount')], { meter: '77' }, undefined],
  ['without the optional choice', [pack, hidden], {}, undefined],
  ['on a page without prices', [field('text', 'meter'), hidden], { meter: '77' }, undefined],
  ["without the previous screen's bill", [field('hidden', 'amount', { responseBindFrom: 'bill.due' })], {}, '-'],
  ['if the typed dollars have no rate', [dollars, hidden], { dollars: '5' }, '-'],
])('an amount that comes with another value is unknown if it is missing: %s', async (_, fields, typed, amount) => {
  const { request } = startTransaction(await submit(fields, typed), page, { userIdentifier: 'me' })
  expect(request.amount || undefined).toBe(amount)
})
