import { expect, test } from 'vitest'
import { receiptOf } from './receiptOf'

const map = {
  id: 'id',
  serviceName: 'Service',
  amount: 'FromAmountInMajor',
  fee: 'fee',
  discount: 'discount',
  commission: 'commission',
  timeCreated: 'date',
  status: 'status',
  remarks: 'Remarks',
  from: 'FromUserIdentifier',
  fromName: 'FromName',
  fromWalletId: 'FromWalletId',
  fromBillAmount: 'bill',
  to: 'ToUserIdentifier',
  toName: 'ToName',
  requestType: 'type',
  quantity: 'count',
}
const leg = (FromUnit: string, FromAmountInMajor: number, FromUserIdentifier = 'me', ToUserIdentifier = 'you') => ({
  FromUnit,
  FromAmountInMajor,
  FromUserIdentifier,
  ToUserIdentifier,
})
const receipt = (response: unknown, more: object = {}, componentType?: string) =>
  receiptOf(response, { ...map, ...more }, { user: 'me', componentType })

const lines = (facts: readonly { label: string; value: string }[] = []) =>
  facts.map(({ label, value }) => `${label}: ${value}`)

test.each<[string, object[], string, string[]]>([
  [
    'with all charges',
    [leg('FEES', 2), leg('EMONEY', 100), leg('DISCOUNT', 5), leg('COMMISSION', 1, 'you', 'me')],
    'Ks 97.00',
    ['Fee: Ks 2.00', 'Discount: Ks 5.00', 'Commission: Ks 1.00'],
  ],
  ['with cashback', [leg('EMONEY', 1500), leg('CASHBACK', 3, 'bank')], 'Ks 1,500.00', ['Cashback: Ks 3.00']],
  ['with a fee of another user', [leg('EMONEY', 100, 'you'), leg('FEES', 2, 'you')], 'Ks 100.00', []],
  [
    'that the user has received, minus the fee and plus the discount',
    [leg('EMONEY', 100, 'you', 'me'), leg('FEES', 5), leg('DISCOUNT', 2)],
    'Ks 97.00',
    ['Fee: Ks 5.00', 'Discount: Ks 2.00'],
  ],
  ['of points', [leg('POINTS', 12.75)], '12 Pts', []],
  ['of points, with a fee in money', [leg('POINTS', 12.75), leg('FEES', 20)], '12 Pts', ['Fee: Ks 20.00']],
  ['of a fee only', [leg('FEES', 20)], 'Ks 20.00', []],
  ['of amounts that floats add up wrongly', [leg('EMONEY', 0.1), leg('FEES', 0.2)], 'Ks 0.30', ['Fee: Ks 0.20']],
])('a payment %s', (_what, legs, total, charges) => {
  const { total: shown, charges: others } = receipt(legs)!
  expect([shown, lines(others)]).toEqual([total, charges])
})

test('a whole receipt, without empty lines', () => {
  const paid = {
    ...leg('EMONEY', 1500),
    id: 'T1',
    Service: 'Send money',
    date: '2026-03-12 14:05:33.0',
    status: 'Success',
  }
  const { record: _record, ...shown } = receipt([{ ...paid, FromName: 'Aye', FromWalletId: 'W1', Remarks: 'Rice' }])!
  expect(shown).toMatchObject({
    title: 'Send money',
    date: '12 March 2026  -  02:05 PM',
    status: { word: 'Successful', detailed: 1 },
    details: [{ label: 'Txn ID', value: 'T1' }],
    charges: [],
    hasActions: false,
  })
  expect(shown.parties).toEqual([
    { label: 'From', value: 'Aye', notes: ['me', 'Wallet ID W1'], copied: { label: 'Wallet ID', value: 'W1' } },
    { label: 'To', value: 'you', notes: ['Wallet ID -'] },
  ])
  expect(lines(shown.note)).toEqual(['Note: Rice'])
})

test.each([
  [{ owner: 'SELF' }, { actionOwner: 'owner' }, 'Requested to: me', false],
  [{ owner: 'OTHERS' }, { actionOwner: 'owner' }, 'Requested from: you', true],
  [{ owner: 'OTHERS', FromName: 'Aye', ToName: 'Hla' }, { actionOwner: 'owner' }, 'Requested from: Hla', true],
  [{ owner: 'OTHERS', FromName: 'Aye' }, { actionOwner: 'owner' }, 'Requested from: you', true],
  [{ owner: 'OTHERS', FromName: 'Aye' }, { actionOwner: 'owner', toName: '' }, 'Requested from: Aye', true],
  [{}, { actionOwner: 'SELF' }, 'Requested to: me', true],
  [{}, { actionOwner: 'OTHERS' }, 'Requested from: you', true],
  [{}, {}, 'From: me', false],
])('a request %j with the map %j', (record, more, first, hasActions) => {
  const shown = receipt({ ...leg('EMONEY', 1), ...record }, more, '9')!
  expect(lines(shown.parties)).toEqual([first])
  expect(shown.hasActions).toBe(hasActions)
})

test.each<[object, object]>([
  [{ status: 'REJECTED' }, { status: { word: 'Request Rejected', color: 'moneyOut', picture: 'IC_NewFail' } }],
  [{ status: 1 }, { status: { word: 'Successful', detailed: 1, picture: 'IC_NewSuccess' } }],
  [{ date: 'soon' }, { date: '' }],
  [{ FromAmountInMajor: 'much' }, { total: 'much' }],
  [{ count: 0 }, { details: [] }],
  [{ count: 3 }, { details: [{ label: 'Quantity', value: '3' }] }],
  [{ type: 'Rent' }, { note: [] }],
])('a record with %j', (record, shown) => {
  expect(receipt(record)).toMatchObject(shown)
})

test.each([
  ['0', '', 'IC_ALERT'],
  ['1', 'Pending', 'IC_NewPending'],
  [2, 'Request Approved', 'IC_NewSuccess'],
  ['3', 'Request Rejected', 'IC_NewFail'],
  ['APPROVED', 'Request Approved', 'IC_NewSuccess'],
])('the state %j of a request is shown as "%s" with the picture %s', (status, word, picture) => {
  expect(receipt({ status }, {}, '9')!.status).toMatchObject({ word, picture })
})

test('a party without a number and a name is shown with its other details', () => {
  const [first, ...others] = receipt({ FromWalletId: 'W1', bill: 5 })!.parties
  expect(first).toMatchObject({ label: 'From', value: '-', notes: ['Wallet ID W1', 'Bill Amount Ks 5.00'] })
  expect(others).toEqual([])
})

test('a bill of zero has no amount', () => {
  const [first] = receipt({ ...leg('EMONEY', 1), bill: 0 })!.parties
  expect(first?.notes).toContain('Bill Amount -')
})

test.each([[[]], [undefined], ['text'], [[null]]])('%j has no receipt', (response) => {
  expect(receipt(response)).toBeUndefined()
})
