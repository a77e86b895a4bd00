import { expect, test, vi } from 'vitest'
import { field, openForm } from '../open/samples.testing'
import type { FormSubmitPayload } from '../page/types'
import { readFields } from './readFields'

/** The values that the fields of a submitted page send. */
async function sent(rows: Parameters<typeof openForm>[0], way: Parameters<typeof readFields>[0], buttonName?: string) {
  let payload: FormSubmitPayload | undefined
  const { form } = openForm(rows, { onSubmit: (given) => void (payload = given) })
  await form.submit({ buttonName })
  return readFields(way, payload!.fields, '0925')
}

const user = { userIdentifier: '0925' }
const town = { value: 'YGN', label: 'Yangon' }

test.each<[string, Parameters<typeof openForm>[0], Record<Parameters<typeof readFields>[0], object>]>([
  [
    'a typed text',
    [field('text', 'name_#1', { defaultValue: ' Rent ' })],
    { record: { 'name_#1': 'Rent' }, filter: { 'name_#1': 'Rent' }, check: { name: 'Rent' } },
  ],
  ['a blank text', [field('text', 'name', { defaultValue: ' ' })], { record: {}, filter: {}, check: {} }],
  ['an empty hidden field', [field('hidden', 'kind')], { record: {}, filter: {}, check: { kind: '' } }],
  [
    'a choice',
    [field('select', 'town', { options: [town], defaultValue: 'YGN' })],
    { record: { town: 'YGN' }, filter: { town: 'YGN' }, check: { town: 'YGN', townLabel: 'Yangon' } },
  ],
  [
    'a number, of which the prefix stands before the field',
    [field('text', 'mobile', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' }, defaultValue: '25' })],
    { record: { mobile: '0925' }, filter: { mobile: '0925' }, check: { mobile: '0925' } },
  ],
  [
    "a field named like the user's",
    [field('text', 'userIdentifier', { defaultValue: 'X' })],
    { record: user, filter: { userIdentifier: 'X' }, check: user },
  ],
  [
    'a code, which the form forgets at once',
    [field('otp', 'otp', { defaultValue: '123456' })],
    { record: { otp: '123456' }, filter: { otp: '123456' }, check: { otp: '123456' } },
  ],
])('%s is sent in three forms', async (_what, rows, expected) => {
  for (const way of ['record', 'filter', 'check'] as const) {
    expect(await sent(rows, way)).toEqual({ ...user, ...expected[way] })
  }
})

const stars = { displayAsMask: { enabled: true, lastCharacters: 4 } }
const asAmount = { showCurrency: true, isNumberFormat: { enabled: true } }

test.each([
  ['a number with stars', field('label', 'it', { defaultValue: '9876543210', ...stars }), '9876543210'],
  ['an amount with its currency', field('label', 'it', { defaultValue: 15000, ...asAmount }), 15000],
  ['a total', field('amount-with-word', 'it', { defaultValue: '15,000', ...asAmount }), '15000'],
  [
    'a day',
    field('label', 'it', { defaultValue: '2026-01-05', displayAsDate: { enabled: true, format: 'D MMM' } }),
    '2026-01-05',
  ],
  ['a dash for a missing value', field('label', 'it', { responseBindFrom: 'none' }), undefined],
  ['a name by language', field('label', 'it', { defaultValue: { en: 'Water', mm: 'ရေ' } }), 'Water'],
  ['a note', field('notetext', 'it', { defaultValue: 'Shop' }), 'Shop'],
])('a record keeps the value itself where its page shows %s', async (_, label, expected) => {
  expect((await sent([label], 'record')).it).toBe(expected)
})

test('a check before a payment and a filter get the whole number of which a label shows only the end', async () => {
  const label = field('label', 'account', { defaultValue: '9876543210', ...stars })
  for (const way of ['check', 'filter'] as const) {
    expect(await sent([label], way)).toEqual({ ...user, account: '9876543210' })
  }
})

test('a chosen wallet is sent in each form', async () => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const { at, form } = openForm([field('wallet-widget', 'wallets', { from: { type: '1', name: 'wallet' } })], {
    onSubmit,
  })
  const points = { value: 'POINTS', label: 'Points' }
  at('wallets').setItems([points], 'from')
  at('wallets').choose(points, 'from')
  await form.submit()
  for (const way of ['record', 'filter', 'check'] as const) {
    expect(readFields(way, onSubmit.mock.lastCall![0].fields, '0925')).toEqual({ ...user, wallet: 'POINTS' })
  }
})

const dollars = field('text-conversion', 'dollars', { convertingValue: '2100', defaultValue: '10' })

test.each([
  ['another field shows it', [field('text', 'amount', { defaultValue: '5000' }), dollars], '5000'],
  ['another field shows it below', [dollars, field('text', 'amount', { defaultValue: '5000' })], '5000'],
  ['nobody sees another one', [field('hidden', 'amount', { defaultValue: '0' }), dollars], 21000],
  ['a hidden one below says nothing', [dollars, field('hidden', 'amount')], 21000],
  ['there is no other one', [dollars], 21000],
])('10 dollars are converted into the amount, unless there is another one: %s', async (_, rows, amount) => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  await openForm(rows, { onSubmit }).form.submit()
  expect(onSubmit.mock.lastCall?.[0].request).toMatchObject({ dollars: '10', amount })
  for (const way of ['record', 'check'] as const) {
    expect(await sent(rows, way)).toMatchObject({ dollars: '10', amount })
  }
})

test('dollars in a field called "amount" are saved as the user will edit them', async () => {
  const rows = [{ ...dollars, options: { ...dollars.options, name: 'amount' } }]
  expect([(await sent(rows, 'record')).amount, (await sent(rows, 'check')).amount]).toEqual(['10', 21000])
})

test('a hidden amount below keeps the converted 10 dollars, and sends the value that the page has filled in there', async () => {
  const pay = async (options: object) => {
    const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
    const hidden = field('hidden', 'amount', { defaultValue: '0' })
    await openForm([{ ...dollars, options: { ...dollars.options, ...options } }, hidden], { onSubmit }).form.submit()
    return onSubmit.mock.lastCall?.[0].request.amount
  }
  expect([await pay({}), await pay({ hiddenFieldName: 'amount' })].map(Number)).toEqual([21000, 21000])
})

test('the fixed value of a hidden text in a filter replaces the text in it', () => {
  const fields = [{ input_type: 'text', options: { name: 'a', type: 'hidden', defaultValue: 'A', updatedValue: 'B' } }]
  const read = (way: Parameters<typeof readFields>[0]) => readFields(way, fields as never, '0925').a
  expect([read('filter'), read('record')]).toEqual(['A', 'B'])
})

test('a value that belongs to another choice is sent only with a saved record, and never for a visible field', async () => {
  const only = (value: string) => ({ isDependent: true, dependency: [{ name: 'kind', value }] })
  const rows = [
    field('text', 'kind', { defaultValue: 'water' }),
    field('text', 'meter_#1', { ...only('water'), defaultValue: 'W1' }),
    field('text', 'meter_#2', { ...only('power'), defaultValue: 'P2' }),
    field('text', 'amount', { ...only('water'), defaultValue: '500' }),
    field('hidden', 'amount', { ...only('power'), defaultValue: '0' }),
    field('text', 'note_#1', only('water')),
    field('text', 'note_#2', { ...only('power'), defaultValue: 'Shop' }),
    field('text', 'office', { ...only('power'), defaultValue: 'North' }),
  ]
  const expected = { ...user, kind: 'water', amount: '500' }
  expect(await sent(rows, 'check')).toEqual({ ...expected, meter: 'W1' })
  expect(await sent(rows, 'filter')).toEqual({ ...expected, 'meter_#1': 'W1' })
  expect(await sent(rows, 'record')).toEqual({ ...expected, 'meter_#1': 'W1', office: 'North' })
})

test('what the user has typed in a field that is hidden again is not saved, nor is a PIN or a button there', async () => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const forGifts = { isDependent: true, dependency: [{ name: 'purpose', value: 'gift' }], defaultValue: '1' }
  const { at, form } = openForm(
    [
      field('text', 'purpose', { defaultValue: 'gift' }),
      field('text', 'to', forGifts),
      field('text', 'mpin', forGifts),
      field('button', 'confirm', forGifts),
      field('text', 'colour', forGifts),
    ],
    { onSubmit },
  )
  at('to').set('My aunt')
  at('purpose').set('gifts')
  await form.submit()
  const saved = readFields('record', onSubmit.mock.lastCall![0].fields, '0925')
  expect(saved).toEqual({ ...user, purpose: 'gifts', colour: '1' })
})

test('a choice in one field gives no name to the text in the next one', async () => {
  const rows = [
    field('select', 'to_#1', { options: [town], defaultValue: 'YGN' }),
    field('text', 'to_#2', { defaultValue: 'MDY' }),
  ]
  expect(await sent(rows, 'check')).toEqual({ ...user, to: 'MDY' })
})

test.each([
  ['1', {}],
  ['2', { weeks: ['1'] }],
  ['3', { month: 4 }],
])('a schedule of the type %s is saved without the days of another type', async (type, days) => {
  let payload: FormSubmitPayload | undefined
  const { at, form } = openForm([field('occurrence', 'when')], { onSubmit: (given) => void (payload = given) })
  const rest = { type, times: 9, periods: 'AM', startDate: '01 Jan 2027' }
  at('when').set({ ...rest, weeks: ['1'], month: 4 })
  await form.submit()
  expect(readFields('record', payload!.fields, '0925').when).toEqual({ ...rest, ...days })
})

test('of two buttons, the pressed one is sent in three forms', async () => {
  const buttons = ['Suspend', 'Activate'].map((defaultValue) => field('button', 'state', { defaultValue }))
  for (const way of ['record', 'filter', 'check'] as const) {
    expect(await sent([buttons], way, 'Suspend')).toEqual({ ...user, state: 'Suspend' })
  }
})
