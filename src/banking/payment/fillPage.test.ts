import { expect, test } from 'vitest'
import { readOwn } from '@/core/values/objects'
import { field } from '@/forms/open/samples.testing'
import { fillPage } from './fillPage'
import { paymentPage } from './samples.testing'

const from = (responseBindFrom: string) => ({ responseBindFrom })
const page = paymentPage({
  page_title: 'biller.name',
  page_field_configuration: [
    [field('transaction-details', 'lines', { details: [{ value: 'id' }, { value: 'sum', display: '5' }] })],
    [field('text', 'city')],
    [field('select', 'kind', { options: [{ value: 'gold' }, { value: 'silver' }] })],
    [field('text', 'number', from('biller.number'))],
    [field('hidden', 'place', from('geoLocation'))],
    [field('hidden', 'once', from('requestTransactionId'))],
    [field('text', 'due')],
    [field('text', 'owner', { defaultValue: 'nobody' })],
  ].map((row) => ({ row })),
  onLoadAPICall: {
    enabled: true,
    config: {
      url: 'bill',
      keyMapping: {
        enabled: true,
        mappedKeyList: [
          { key: 'due', map: 'data.sum' },
          { key: 'owner', map: 'data.none' },
          { key: '', map: 'data' },
        ],
      },
    },
  },
})

test('untrusted values fill only fields that the user sees and can change', () => {
  const types = {
    seen: {},
    secret: { type: 'password' },
    unseen: { type: 'Hidden' },
    masked: { displayAsMask: { enabled: true } },
    fixed: { isDisabled: true },
  }
  const rows = [
    ...Object.entries(types).map(([name, options]) => field('text', name, options)),
    field('hidden', 'account'),
    field('text', 'perhaps', { isDependent: true }),
    field('otp', 'newPin'),
  ].map((one) => ({ row: [one] }))
  const names = [...Object.keys(types), 'account', 'perhaps', 'newPin']
  const suggested = Object.fromEntries(names.map((name) => [name, 'x']))
  const filled = (flow: object) =>
    fillPage(paymentPage({ page_field_configuration: rows, ...flow }), { suggested })
      .page_field_configuration.flatMap(({ row }) => row)
      .filter(({ options }) => options.updatedValue === 'x')
      .map(({ options }) => options.name)
  expect(filled({})).toEqual(['seen'])
  expect(filled({ flow_configuration: { isDirectReceipt: true } })).toEqual([])
})

test('a page opens with all known values', () => {
  const filled = fillPage(page, {
    details: { id: 'T1' },
    response: { city: 'Yangon', kind: 'silver', number: 'old' },
    responseBindFromObject: { biller: { name: 'Water', number: 17 } },
    geoLocation: '16.8 96.1',
    requestTransactionId: 'U1',
    loadResponse: { data: { sum: '900' } },
  })
  const options = filled.page_field_configuration.flatMap(({ row }) => row.map((one) => one.options))
  expect(filled.page_title).toBe('Water')
  const biller = { name: { locale: { en: 'Power' } } }
  expect(fillPage(page, { responseBindFromObject: { biller } }).page_title).toBe('Power')
  expect(options.map(({ updatedValue }) => updatedValue).slice(1)).toEqual([
    'Yangon',
    'silver',
    '17',
    '16.8 96.1',
    'U1',
    '900',
    '',
  ])
  expect(options[0]?.details).toMatchObject([{ display: 'T1' }, { display: '5' }])
  expect(options[2]?.selectedValue).toEqual({ value: 'silver' })
})

test.each([
  ['900', "that of the bank's answer", '1000', 0, { due: '900' }],
  ['-', "unknown if the answer has none: the page's default isn't the bill's", '1000', 0, {}],
  ['-', 'unknown after a refusal', '1000', 1, {}],
  ['-', 'unknown if neither has one', '', 0, {}],
])('the amount %s is %s', (amount, _, defaultValue, responseCode, data) => {
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'amount', map: 'data.due' }] }
  const bill = paymentPage({
    page_field_configuration: [{ row: [field('hidden', 'amount', { defaultValue })] }],
    onLoadAPICall: { enabled: true, config: { url: 'bill', keyMapping } },
  })
  const loadResponse = { statusCode: 200, responseCode, data }
  const [filled] = fillPage(bill, { loadResponse }).page_field_configuration[0]!.row
  expect(filled?.options.defaultValue).toBe(amount)
})

test('a page never gets the idempotency key of another payment, whatever the name of its field', () => {
  const rows = [
    field('hidden', 'requestTransactionId'),
    field('hidden', 'reference', from('requestTransactionId')),
    field('hidden', 'told', from('requestTransactionId')),
  ].map((one) => ({ row: [one] }))
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'told', map: 'data.id' }] }
  const onLoadAPICall = { enabled: true, config: { url: 'bill', keyMapping } }
  const old = { requestTransactionId: 'old', reference: 'old' }
  const { page_field_configuration } = fillPage(paymentPage({ page_field_configuration: rows, onLoadAPICall }), {
    response: old,
    responseBindFromObject: old,
    loadResponse: { data: { id: 'old' } },
    requestTransactionId: 'mine',
  })
  const sent = page_field_configuration.flatMap(({ row }) => row.map(({ options }) => options.defaultValue))
  expect(sent).toEqual(['mine', 'mine', 'mine'])
})

test.each([
  ['a bill of its own month', { month: 'March', startDate: '2026-03-01' }, undefined],
  ['a schedule', { occurrenceType: 3, month: 4 }, '3'],
])('a payment for %s is repeated only if the record has a schedule', (_, responseBindFromObject, type) => {
  const page = paymentPage({ page_field_configuration: [{ row: [field('occurrence', 'when')] }] })
  const { updatedValue } = fillPage(page, { responseBindFromObject }).page_field_configuration[0]!.row[0]!.options
  expect(readOwn(updatedValue, 'type')).toBe(type)
})

test('the details of a payment are filled in with their values, and a schedule stays if the record has none', () => {
  const rows = [field('transaction-details', 'trnDetails'), field('occurrence', 'when')].map((one) => ({ row: [one] }))
  const when = { type: '2', weeks: ['1'], times: 9, periods: 'AM' }
  const values = {
    lines: [{ label: 'To', value: 'mobile', display: '0925' }],
    response: { when },
    responseBindFromObject: { name: 'Rent' },
  }
  const [payment, recurrence] = fillPage(paymentPage({ page_field_configuration: rows }), values)
    .page_field_configuration.flatMap(({ row }) => row)
    .map(({ options }) => options)
  expect(payment).toMatchObject({ updatedValue: { mobile: '0925' }, details: values.lines })
  expect(recurrence?.updatedValue).toMatchObject(when)
})

test('the last answer of a record leaves its buttons as they are', () => {
  const row = ['Suspend', 'Activate'].map((defaultValue) => field('button', 'state', { defaultValue }))
  const filled = fillPage(paymentPage({ page_field_configuration: [{ row }] }), { response: { state: 'Activate' } })
  const fields = filled.page_field_configuration.flatMap((one) => one.row)
  expect(fields.map(({ options }) => options.updatedValue)).toEqual(['Suspend', 'Activate'])
})
