import { expect, test, vi } from 'vitest'
import { field, offline, openForm } from '@/forms/open/samples.testing'
import { paymentPage } from '../samples.testing'
import { fillFromQr, merchantFieldMode, paymentFieldMode, readQrValues } from './fillFromQr'
import type { FindFieldMode } from './fillFromQr'
import type { QrContent } from './qrAction'

const row = (...fields: readonly object[]) => ({ row: fields })
const page = paymentPage({
  page_field_configuration: [
    row(field('text', 'to'), field('text', 'to')),
    row(field('text', 'amount', { defaultValue: '7' })),
    row(field('text', 'city')),
    row(field('text', 'note', { defaultValue: 'Rice' })),
    row(field('text', 'pouchId')),
  ],
  qr_code_configuration: {
    page_field_configuration: [
      row(field('text', 'to', { responseBindFrom: 'data.mmqr.MMQRID59' })),
      row(field('text', 'amount', { responseBindFrom: 'data.mmqr.MMQRID54' })),
      row(field('text', 'city', { responseBindFrom: 'data.mmqr.MMQRID60' })),
    ],
  },
})

function fill(mmqr: object | string, findMode: FindFieldMode) {
  const content = typeof mmqr === 'string' ? mmqr : { data: { mmqr } }
  const filled = fillFromQr(page, readQrValues(page, content), findMode)
  return filled.page_field_configuration
    .flatMap(({ row: fields }) => fields)
    .map(({ input_type, options }) => {
      const state = input_type === 'hidden' ? ' hidden' : options.isDisabled ? ' locked' : ''
      return `${String(options.updatedValue ?? '')}${state}`
    })
}

const shop = { MMQRID2601: '9900020000000077', MMQRID59: 'Noodles' }
const bus = { MMQRID2601: '6204990000000033', MMQRID59: 'City Bus' }

test.each([
  ['a payment', 'without an amount', shop, paymentFieldMode, ['Noodles locked', '', '7', '', 'Rice', '']],
  ['a payment', 'that is only a number', '0925', paymentFieldMode, ['0925 locked', '', '7', '', 'Rice', '']],
  [
    'a payment',
    'that reverses the digits of a number',
    '\u202E5290',
    paymentFieldMode,
    ['5290 locked', '', '7', '', 'Rice', ''],
  ],
  [
    'a payment',
    'that swaps the halves of a number',
    '\u200F5290\u200F1234',
    paymentFieldMode,
    ['52901234 locked', '', '7', '', 'Rice', ''],
  ],
  [
    'a payment',
    'with an amount written as 1e6',
    { MMQRID54: '1e6' },
    paymentFieldMode,
    ['', '', '1000000 locked', '', 'Rice', ''],
  ],
  [
    'a payment',
    'that leaves a value to the payer',
    { MMQRID59: '***' },
    paymentFieldMode,
    ['*** locked', '', '7', '', 'Rice', ''],
  ],
  [
    'a payment',
    'that leaves the amount to the payer',
    { MMQRID54: '***' },
    paymentFieldMode,
    ['', '', '7', '', 'Rice', ''],
  ],
  ['a payment', 'with the amount 0', { MMQRID54: '0.00' }, paymentFieldMode, ['', '', '7', '', 'Rice', '']],
  [
    'a payment',
    'with an invisible character in its amount',
    { MMQRID54: '4500\u200B0' },
    paymentFieldMode,
    ['', '', '7', '', 'Rice', ''],
  ],
  [
    'a payment',
    'with a wrong comma in its amount',
    { MMQRID54: '4500,00' },
    paymentFieldMode,
    ['', '', '7', '', 'Rice', ''],
  ],
  [
    'a payment',
    'with an amount in Burmese digits',
    { MMQRID54: '၄,၅ဝဝ' },
    paymentFieldMode,
    ['', '', '4500 locked', '', 'Rice', ''],
  ],
  ['a payment', 'with a negative amount', { MMQRID54: '-4500' }, paymentFieldMode, ['', '', '7', '', 'Rice', '']],
  [
    'a merchant',
    'without an amount',
    shop,
    merchantFieldMode,
    ['Noodles locked', '', '', ' hidden', 'Rice', ' hidden'],
  ],
  [
    'a merchant',
    'with an amount',
    { ...shop, MMQRID54: '4500' },
    merchantFieldMode,
    ['Noodles locked', '', '4500 locked', ' hidden', 'Rice', ' hidden'],
  ],
  [
    'a merchant',
    'with an invisible character in its amount',
    { ...shop, MMQRID54: '4500\u200B0' },
    merchantFieldMode,
    ['Noodles locked', '', '', ' hidden', 'Rice', ' hidden'],
  ],
  [
    'a merchant',
    'that leaves the amount to the payer',
    { ...shop, MMQRID54: '***' },
    merchantFieldMode,
    ['Noodles locked', '', '', ' hidden', 'Rice', ' hidden'],
  ],
  [
    'a merchant',
    'that leaves a value to the payer',
    { ...bus, MMQRID60: '***' },
    merchantFieldMode,
    ['City Bus locked', '', '', '', 'Rice', ''],
  ],
])('a QR code for %s %s fills only the fields that stand beside the scanner', (_, __, code, findMode, expected) => {
  expect(fill(code, findMode)).toEqual(expected)
})

const shopContent = { data: { mmqr: shop } }

test.each<[string, FindFieldMode, QrContent, object | undefined, string]>([
  ["the page's default, for a payment", paymentFieldMode, shopContent, undefined, 'QR'],
  ["the page's default, for a payment to a number", paymentFieldMode, '0925', undefined, 'QR'],
  ["the page's default, for a merchant", merchantFieldMode, shopContent, undefined, 'QR'],
  ['what the user has entered there', paymentFieldMode, shopContent, { channel: 'STAFF', to: 'Rice' }, 'STAFF'],
])('a field beside the scanner that does not read the QR code passes on %s', (_, findMode, code, entered, channel) => {
  const scanForm = [
    field('text', 'to', { responseBindFrom: 'data.mmqr.MMQRID59' }),
    field('hidden', 'channel', { defaultValue: 'QR' }),
  ]
  const fields = [field('text', 'to'), field('hidden', 'channel', { defaultValue: 'TYPED' })]
  const shops = paymentPage({
    page_field_configuration: [row(...fields)],
    qr_code_configuration: { page_field_configuration: [row(...scanForm)] },
  })
  const filled = fillFromQr(shops, readQrValues(shops, code, { ...entered }), findMode)
  const { form } = openForm(filled.page_field_configuration.flatMap((one) => one.row))
  expect(form.getSubmitRequest()).toMatchObject({ to: code === '0925' ? '0925' : 'Noodles', channel })
})

test.each([
  [paymentFieldMode, 'Go'],
  [merchantFieldMode, undefined],
])('a button stays as it is, even if one beside the scanner has the same name', (mode, next) => {
  const buttonPage = paymentPage({ page_field_configuration: [row(field('button', 'next'))] })
  expect(fillFromQr(buttonPage, { values: { next } }, mode)).toEqual(buttonPage)
})

test.each([
  ['a merchant', { data: { mmqr: { MMQRID59: 'Noodles' } } }, merchantFieldMode],
  ['a payment', { data: { mmqr: { MMQRID59: 'Noodles' } } }, paymentFieldMode],
  ['a payment, as a plain text', 'Noodles', paymentFieldMode],
])('after a QR code for %s, the bank gets the fixed values beside the scanner', (_, code, findMode) => {
  const shops = paymentPage({
    page_field_configuration: [row(field('text', 'name'), field('hidden', 'kind'), field('text', 'channel'))],
    qr_code_configuration: {
      page_field_configuration: [
        row(field('hidden', 'name', { responseBindFrom: 'data.mmqr.MMQRID59' })),
        row(field('hidden', 'kind', { defaultValue: 'SHOP' })),
        row(field('hidden', 'channel', { defaultValue: 'QR', responseBindFrom: '' })),
      ],
    },
  })
  const [filled] = fillFromQr(shops, readQrValues(shops, code), findMode).page_field_configuration
  expect(filled?.row.map(({ options }) => options.updatedValue)).toEqual(['Noodles', 'SHOP', 'QR'])
})

test('a text about an amount is read as a text', () => {
  const names = ['amount', 'amountType', 'amountInWords']
  const scanForm = {
    page_field_configuration: [row(...names.map((name) => field('hidden', name, { responseBindFrom: name })))],
  }
  const code = { amount: 4500, amountType: 'FIXED', amountInWords: 'Four thousand' }
  expect(readQrValues(paymentPage({ qr_code_configuration: scanForm }), code).values).toEqual({
    ...code,
    amount: '4500',
  })
})

test.each([
  ['25,00', 'empty'],
  [null, 'hidden'],
])('if the fare in a QR code of the scheme is %j, its field is %s', (fareAmount, expected) => {
  const scanForm = {
    page_field_configuration: [row(field('hidden', 'fareAmount', { responseBindFrom: 'fareAmount' }))],
  }
  const code = readQrValues(paymentPage({ qr_code_configuration: scanForm }), { fareAmount })
  expect(merchantFieldMode('fareAmount', code)).toBe(expected)
})

const sizes = [
  { label: 'Small', value: '1' },
  { label: 'Large', value: '2' },
]
const asked = { URL: 'sizes', listKey: 'data.list', label: 'label', value: 'value' }

test.each([
  ['select', { options: sizes }],
  ['radio', { options: sizes }],
  ['select', { externalURL: asked }],
  ['radio', { externalURL: asked }],
])(
  'in a %s with %j, a value from a QR code is locked only if the list has it, even if the list loads later',
  async (type, list) => {
    const rows = [field(type, 'size', list)]
    const shop = paymentPage({
      page_field_configuration: [row(...rows)],
      qr_code_configuration: { page_field_configuration: [row(field('hidden', 'size'))] },
    })
    const scan = async (size: string) => {
      const { at, calls, form, optionsOf } = openForm(rows)
      form.replace(fillFromQr(shop, readQrValues(shop, size), paymentFieldMode))
      await calls[0]?.answer({ data: { list: sizes } })
      const locked = [optionsOf('size').updatedValue, optionsOf('size').isDisabled]
      at('size').choose(sizes[1])
      return [...locked, optionsOf('size').updatedValue]
    }
    expect([await scan('1'), await scan('3')]).toEqual([
      ['1', true, '1'],
      ['', false, '2'],
    ])
  },
)

test('a number in a QR code is sent as a number, since the user can not edit it', () => {
  const filled = fillFromQr(page, { values: { to: 4711, amount: undefined } }, paymentFieldMode)
  expect(filled.page_field_configuration[0]?.row[0]?.options).toMatchObject({ updatedValue: 4711, isDisabled: true })
})

test.each([
  ['6204990000000033', 'text'],
  ['9900020000000077', 'hidden'],
])('a field that only some shops need keeps its value for a shop with the account %s', (account, type) => {
  const wallet = field('text', 'pouchId', { defaultValue: 'EMONEY' })
  const shops = paymentPage({ page_field_configuration: [row(wallet)] })
  const qrValues = readQrValues(shops, { data: { mmqr: { MMQRID2601: account } } })
  const [filled] = fillFromQr(shops, qrValues, merchantFieldMode).page_field_configuration[0]!.row
  expect([filled?.input_type, filled?.options.defaultValue]).toEqual([type, 'EMONEY'])
})

test.each([
  ['4000120712345670', '************5670'],
  ['MMQR-0712 345670', '************5670'],
  ['5670', '5670'],
])('of the card number %s of a merchant, only the last four characters are read', (number, pancard) => {
  const scanForm = {
    page_field_configuration: [row(field('text', 'pancard', { responseBindFrom: 'data.mmqr.MMQRID02' }))],
  }
  const content = { data: { mmqr: { MMQRID02: number } } }
  expect(readQrValues(paymentPage({ qr_code_configuration: scanForm }), content).values).toEqual({ pancard })
})

test("the bank fills in the owner's name for a scanned number, as for a typed one", async () => {
  const check = { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' }
  const rows = [field('text', 'to', check), field('text', 'owner')]
  const scanForm = ['to', 'owner'].map((name) => row(field('hidden', name, { responseBindFrom: name })))
  const transfer = paymentPage({
    page_field_configuration: rows.map((one) => row(one)),
    qr_code_configuration: { page_field_configuration: scanForm },
  })
  const { calls, form, values } = openForm(rows)
  const code = { to: '09250000002', owner: 'Golden Tea Shop' }
  form.replace(fillFromQr(transfer, readQrValues(transfer, code), paymentFieldMode))
  expect(values('to', 'owner')).toEqual(['09250000002', ''])
  await calls[0]?.answer({ data: { name: 'Min Thu' } })
  expect(values('to', 'owner')).toEqual(['09250000002', 'Min Thu'])

  form.replace(transfer)
  expect(values('to', 'owner')).toEqual([undefined, ''])
})

test("the payer sees the owner's name from the bank, also if the QR code of a shop has no name", async () => {
  const check = { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' }
  const rows = [field('text', 'to', check), field('text', 'owner')]
  const scanForm = ['to', 'owner'].map((name) => row(field('hidden', name, { responseBindFrom: name })))
  const shops = paymentPage({
    page_field_configuration: rows.map((one) => row(one)),
    qr_code_configuration: { page_field_configuration: scanForm },
  })
  const filled = fillFromQr(shops, readQrValues(shops, { to: '09250000002' }), merchantFieldMode)
  const { calls, form, values } = openForm(rows)
  form.replace(filled)
  await calls[0]?.answer({ data: { name: 'Min Thu' } })
  expect(values('owner')).toEqual(['Min Thu'])
  expect(filled.page_field_configuration.map(({ row: [one] }) => one?.input_type)).toEqual(['text', 'text'])
})

test('a scanned number is validated at once, even if the user has typed and deleted the same number before', async () => {
  const check = { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' }
  const rows = [field('text', 'to', check), field('text', 'owner')]
  const transfer = paymentPage({ page_field_configuration: rows.map((one) => row(one)) })
  const { at, calls, form, values } = openForm(rows)
  at('to').set('09250000002')
  at('to').onBlur()
  await calls[0]?.answer({ data: { name: 'Min Thu' } })
  at('to').set('')
  form.reset(['to'])
  form.replace(fillFromQr(transfer, { values: { to: '09250000002' } }, paymentFieldMode))
  await calls[1]?.answer({ data: { name: 'Min Thu' } })
  expect(values('to', 'owner')).toEqual(['09250000002', 'Min Thu'])
})

test('a payment to a scanned number waits until the bank has validated the number', async () => {
  const rows = [field('text', 'to', { onBlurURL: 'users/check/1' })]
  const shops = paymentPage({
    page_field_configuration: [row(...rows)],
    qr_code_configuration: { page_field_configuration: [row(field('hidden', 'to'))] },
  })
  const onSubmit = vi.fn<() => void>()
  const { calls, form, errorOf } = openForm(rows, { onSubmit })
  form.replace(fillFromQr(shops, readQrValues(shops, '09250000002'), paymentFieldMode))
  await calls[0]?.answer(offline)
  const first = form.submit()
  await calls[1]?.answer(offline)
  await first
  expect([onSubmit.mock.calls.length, errorOf('to')]).toEqual([0, expect.any(String)])

  const second = form.submit()
  await calls[2]?.answer({})
  await second
  expect([onSubmit.mock.calls.length, errorOf('to')]).toEqual([1, undefined])
})

test('the next QR code clears the values of the last one, even after a submit', async () => {
  const { form, values } = openForm([field('text', 'name')])
  const shops = paymentPage({
    page_field_configuration: [row(field('text', 'name'))],
    qr_code_configuration: { page_field_configuration: [row(field('text', 'name'))] },
  })
  form.replace(fillFromQr(shops, readQrValues(shops, 'Golden Tea Shop  '), paymentFieldMode))
  await form.submit()
  expect(values('name')).toEqual(['Golden Tea Shop'])
  form.replace(shops)
  expect(values('name')).toEqual([undefined])
})

test('a shop can be paid if its QR code lacks a value that the page requires', async () => {
  const rows = [field('text', 'name'), field('text', 'city', { required: true, regex: '^[A-Z]+$' })]
  const scanForm = { page_field_configuration: [row(field('hidden', 'name'), field('hidden', 'city'))] }
  const shops = paymentPage({ page_field_configuration: [row(...rows)], qr_code_configuration: scanForm })
  const onSubmit = vi.fn<() => void>()
  const { form } = openForm(
    fillFromQr(shops, readQrValues(shops, 'Noodles'), merchantFieldMode).page_field_configuration.flatMap(
      (one) => one.row,
    ),
    { onSubmit },
  )
  await form.submit()
  expect(onSubmit).toHaveBeenCalledOnce()
})
