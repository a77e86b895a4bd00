import { describe, expect, test, vi } from 'vitest'
import { shownBalance } from './balances'
import type { FormOptions } from './host'
import type { ChoiceItem } from '../options/choiceOptions'
import type { FormRequest } from '../page/types'
import { strings, text } from '@/localisation/strings'
import { choiceNote } from '../page/choiceLines'
import { choiceText, closedText } from '../page/choices'
import { field, offline, openForm, pageOf } from './samples.testing'
import { moneyMoved } from '@/store/refreshCounters'

const regions = [
  { label: 'Yangon', value: 'YGN' },
  { label: 'Mandalay', value: 'MDY' },
]
const source = { listKey: 'data.list', label: 'name', value: 'id' }
const region = (options = {}) =>
  field('select', 'region', {
    options: regions,
    onChangeURL: 'townships/',
    setOptionsIn: 'township',
    changeBindIn: 'office',
    changeResponseField: 'data.office',
    ...options,
  })
const township = field('select', 'township', { externalURL: source, onChangeURL: 'wards/', setOptionsIn: 'ward' })
const page = [region(), township, field('select', 'ward', { externalURL: source }), field('text', 'office')]

const list = (...names: string[]) => ({ data: { list: names.map((name) => ({ name, id: name })), office: names[0] } })
const labels = (items: readonly ChoiceItem[]) => items.map(({ label }) => label)

test('of two choices, only the newest loads its list and values', async () => {
  const { at, calls, optionsOf, values } = openForm(page)
  at('region').choose(regions[0])
  at('region').choose(regions[1])
  expect(calls.map(({ url }) => url)).toEqual(['townships/YGN', 'townships/MDY'])
  expect(optionsOf('township').status).toBe('loading')

  await calls[1]?.answer(list('Amarapura'))
  await calls[0]?.answer(list('Hlaing'))
  expect(labels(at('township').getItems())).toEqual(['Amarapura'])
  expect(values('office')).toEqual(['Amarapura'])
})

test('a new choice clears the fields that depend on it; a failed list can be loaded again', async () => {
  const { at, calls, optionsOf, values } = openForm(page)
  at('region').choose(regions[0])
  await calls[0]?.answer(list('Hlaing'))
  at('township').choose(at('township').getItems()[0])
  await calls[1]?.answer(list('Ward 1'))
  at('ward').choose(at('ward').getItems()[0])
  expect(values('township', 'ward')).toEqual(['Hlaing', 'Ward 1'])

  at('region').choose(regions[1])
  expect(values('township', 'ward', 'office')).toEqual(['', '', undefined])
  expect(at('ward').getItems()).toEqual([])

  await calls[2]?.answer(offline)
  expect(optionsOf('township').status).toBe('failed')
  at('township').reload()
  await calls[3]?.answer(list('Amarapura'))
  expect(optionsOf('township').status).toBe('ready')
  expect(calls[3]?.url).toBe('townships/MDY')
})

test('the error of a choice is cleared with that choice', async () => {
  const { at, calls, errorOf, form, values } = openForm([
    region({ changeBindIn: undefined }),
    field('select', 'township', { externalURL: source, required: true, defaultValue: 'Hlaing' }),
  ])
  at('region').choose(regions[1])
  await calls[0]?.answer(list('Amarapura'))
  await form.submit()
  expect(errorOf('township')).toBe('This field is required')
  at('region').choose(regions[0])
  await calls[1]?.answer(list('Hlaing'))
  expect([...values('township'), errorOf('township')]).toEqual(['Hlaing', undefined])
})

describe('a refusal is an answer', () => {
  const refused = { responseCode: 1, errCode: '1056' }
  const biller = field('select', 'biller', {
    options: [{ value: 'W' }, { value: 'E' }],
    onChangeURL: 'due/',
    changeBindIn: 'due',
    changeResponseField: 'data.due',
  })

  test('if the bank has no open bill for a choice, the page can be sent with what the user types', async () => {
    const sent: unknown[] = []
    const { at, calls, errorOf, form, values } = openForm([biller, field('text', 'due')], {
      onSubmit: ({ request }) => void sent.push(request),
    })
    at('biller').choose({ value: 'W' })
    await calls[0]?.answer({ data: { due: '900' } })
    at('biller').choose({ value: 'E' })
    await calls[1]?.answer(refused)
    expect([...values('due'), errorOf('biller')]).toEqual([undefined, undefined])
    at('due').set('500')
    await form.submit()
    expect(sent).toMatchObject([{ biller: 'E', due: '500' }])
    expect(calls).toHaveLength(2)
  })

  test.each([
    [refused, 'ready'],
    [offline, 'failed'],
  ])('after %j, the list of saved payees is %s', async (answer, status) => {
    const saved = { externalURL: { URL: 'payees', method: 'POST', listKey: 'data', label: 'name', value: 'id' } }
    const { at, calls, optionsOf } = openForm([field('select', 'payee', saved)])
    await calls[0]?.answer(answer)
    expect([optionsOf('payee').status, at('payee').getItems()]).toEqual([status, []])
  })
})

test('in another language, values that the user has typed over those of a choice stay', async () => {
  const { at, calls, form, values } = openForm(page)
  at('region').choose(regions[0])
  await calls[0]?.answer(list('Hlaing'))
  at('office').set('Sule')
  form.replace(pageOf(page))
  await expect.poll(() => labels(at('township').getItems())).toEqual(['Hlaing'])
  expect(values('office')).toEqual(['Sule'])
})

test.each([
  ['its own call', []],
  [
    'the validation of a number',
    [
      field('text', 'customer', {
        defaultValue: '1',
        onBlurURL: 'list',
        blurBindIn: 'bill',
        blurResponseField: 'list',
      }),
    ],
  ],
])('a list from %s changes its language with the page', async (_, checked) => {
  const own = { URL: checked.length > 0 ? undefined : 'list' }
  const rows = [...checked, field('select', 'bill', { externalURL: { ...source, ...own } })]
  const { at, calls, form, optionsOf } = openForm(rows)
  at(checked.length > 0 ? 'customer' : 'bill').onBlur()
  await calls[0]?.answer({ data: { list: [{ id: '6', name: { en: 'June', mm: 'ဇွန်' } }] } })
  at('bill').choose(at('bill').getItems()[0])
  try {
    strings.use('mm', {})
    form.replace(pageOf(rows))
    await expect.poll(() => labels(at('bill').getItems())).toEqual(['ဇွန်'])
    expect(optionsOf('bill').selectedValue?.label).toBe('ဇွန်')
  } finally {
    strings.use('en', {})
  }
})

test('values that came with a list change with the customer, also after a change of language', async () => {
  const request = { changeMethod: 'POST', changeRequest: [{ key: 'of', value: 'customer' }] }
  const rows = [field('text', 'customer', { defaultValue: '1' }), region(request), township, field('text', 'office')]
  const { at, calls, form, values } = openForm(rows)
  at('region').choose(regions[0])
  await calls[0]?.answer(list('Hlaing'))
  form.replace(pageOf(rows))
  at('customer').set('2')
  form.replace(pageOf(rows))
  await calls[1]?.answer(list('Insein'))
  expect(values('office')).toEqual(['Insein'])
})

test.each([
  ['if the new list has it', { data: { list: [{ name: 'May', id: 'May', price: '7000' }] } }, ['May', '7000']],
  ['after the new list has loaded', offline, [undefined, undefined]],
])('when the customer changes, a chosen bill counts only %s', async (_, answer, expected) => {
  const sent: FormRequest[] = []
  const request = [{ key: 'of', value: 'customer' }]
  const billsOf = (customer: string) => [
    field('hidden', 'customer', { defaultValue: customer }),
    field('select', 'bill', {
      externalURL: { ...source, URL: 'bills', method: 'POST', request },
      changeBindIn: 'amount',
      changeResponseField: 'price',
    }),
    field('hidden', 'amount'),
  ]
  const { at, calls, form } = openForm(billsOf('1'), { onSubmit: (payload) => void sent.push(payload.request) })
  await calls[0]?.answer({ data: { list: [{ name: 'May', id: 'May', price: '5000' }] } })
  at('bill').choose(at('bill').getItems()[0])
  form.replace(pageOf(billsOf('2')))
  const submit = form.submit()
  await calls[1]?.answer(answer)
  await submit
  expect(calls.map((call) => call.request)).toEqual([{ data: { of: '1' } }, { data: { of: '2' } }])
  expect(sent.map(({ bill, amount }) => [bill, amount])).toEqual([expected])
})

const billsFor = (customer: string) => [
  field('text', 'customer', { defaultValue: customer }),
  field('select', 'service', {
    options: [{ value: 'tax' }],
    defaultValue: 'tax',
    onChangeURL: 'bills',
    changeMethod: 'POST',
    changeRequest: [{ key: 'of', value: 'customer' }],
    setOptionsIn: 'bill',
  }),
  field('select', 'bill', { externalURL: source, defaultFirstSelected: true }),
]

test.each<[string, (form: ReturnType<typeof openForm>) => unknown]>([
  ['typed', ({ at }) => at('customer').set('2')],
  ['set by the page', ({ form }) => form.replace(pageOf(billsFor('2')))],
  [
    'typed after a bill was chosen',
    ({ at, calls }) => calls[0]?.answer(list('May')).then(() => at('customer').set('2')),
  ],
])("a late bill of the last customer isn't sent for one who is %s", async (_, change) => {
  const sent: FormRequest[] = []
  const opened = openForm(billsFor('1'), { onSubmit: ({ request }) => void sent.push(request) })
  const { calls, form } = opened
  await change(opened)
  const submit = form.submit()
  await calls[0]?.answer(list('May'))
  await calls[1]?.answer(list('June'))
  await submit
  expect(sent).toMatchObject([{ customer: '2', bill: 'June' }])
})

test('of several bills with the same value, the chosen one stays chosen when the list is read again', async () => {
  const rows = [
    field('select', 'bill', {
      externalURL: { ...source, URL: 'bills' },
      changeBindIn: 'amount',
      changeResponseField: 'price',
    }),
    field('text', 'amount'),
  ]
  const { at, calls, form, values } = openForm(rows)
  await calls[0]?.answer({ data: { list: ['5000', '7000'].map((price) => ({ name: price, id: 'tax', price })) } })
  at('bill').choose(at('bill').getItems()[1])
  form.replace(pageOf(rows))
  await new Promise((done) => setTimeout(done))
  expect(values('bill', 'amount')).toEqual(['tax', '7000'])
})

test('after a payment, only the remaining bills are offered', async () => {
  const bills = [field('select', 'bill', { externalURL: { ...source, URL: 'bills' } })]
  const { at, calls, form } = openForm(bills)
  await calls[0]?.answer(list('May', 'June'))
  at('bill').choose(at('bill').getItems()[0])
  form.replace(pageOf(bills))
  expect(calls).toHaveLength(1)

  moneyMoved()
  form.replace(pageOf(bills))
  const submit = form.submit()
  await calls[1]?.answer(list('June'))
  await submit
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00' })
  expect(labels(at('bill').getItems())).toEqual(['June'])
})

test("each of several calls reads its own answer, with the chosen list's keys as defaults", async () => {
  const onChange = [
    { onChangeURL: 'townships/', setOptionsIn: 'township' },
    { onChangeURL: 'offices/', setOptionsIn: 'office', listKey: 'data.offices', label: 'street' },
  ]
  const rows = [
    field('select', 'region', { options: regions, externalURL: source, onChangeType: 'multiple', onChange }),
    field('select', 'township'),
    field('select', 'office'),
  ]
  const { at, calls, form } = openForm(rows)
  const offered = () => [...at('township').getItems(), ...at('office').getItems()]
  const expected = [
    { label: 'Hlaing', value: 1 },
    { label: 'Sule', value: 2 },
  ]
  at('region').choose(regions[0])
  await calls[0]?.answer({ data: [{ name: 'Hlaing', id: 1 }] })
  await calls[1]?.answer({ data: { offices: [{ street: 'Sule', id: 2 }] } })
  expect(offered()).toMatchObject(expected)

  form.replace(pageOf(rows)) // as in another language
  await expect.poll(offered).toMatchObject(expected)
})

test('a default choice loads the list that depends on it, once', async () => {
  const { at, calls, values, form } = openForm([region({ defaultValue: 'YGN' }), township])
  await calls[0]?.answer(list('Hlaing', 'Kamayut'))
  at('township').choose(at('township').getItems()[1])
  form.open()
  expect(calls).toHaveLength(2) // the wards of the township
  expect(values('region', 'township')).toEqual(['YGN', 'Kamayut'])
})

test.each([
  [{ defaultValue: 5 }, '5'],
  [{ searchValue: '7' }, '7'],
  [{ defaultFirstSelected: true }, '4'],
  [{ defaultValue: '9' }, ''],
  [{ defaultValue: '9', defaultFirstSelected: true }, ''],
])('a loaded list with %j chooses "%s"', async (options, expected) => {
  const externalURL = { ...source, URL: 'branches', method: 'post', request: [{ key: 'of', value: 'region' }] }
  const { calls, values } = openForm([
    field('hidden', 'region', { defaultValue: 'YGN' }),
    field('select', 'branch', { externalURL, ...options }),
  ])
  expect(calls[0]).toMatchObject({ url: 'branches', changes: false, request: { data: { of: 'YGN' } } })
  await calls[0]?.answer(list('4', '5', '7'))
  expect(values('branch')).toEqual([expected])
})

test('blank lines of a request send nothing, not even the value of a field without a name', () => {
  const request = [
    { key: '', value: '' },
    { key: 'of', value: '' },
  ]
  const { calls } = openForm([
    { input_type: 'text', options: { defaultValue: 'my note' } },
    field('select', 'bill', { externalURL: { ...source, URL: 'bills', method: 'POST', request } }),
  ])
  expect(calls[0]?.request).toEqual({ data: {} })
})

test('lists are loaded with the number without its prefix', () => {
  const prefixConfig = { enabled: true, bindInRequest: true, key: '09' }
  const externalURL = { ...source, URL: 'bills', method: 'POST', request: [{ key: 'of', value: 'mobile' }] }
  const { calls } = openForm([
    field('text', 'mobile', { prefixConfig, defaultValue: '250000002 ' }),
    field('select', 'bill', { externalURL }),
  ])
  expect(calls[0]?.request).toEqual({ data: { of: '250000002' } })
})

test.each([
  ['has loaded', list('Rice')],
  ['has failed', offline],
])("an open list of one customer can't be used after the list of another one %s", async (_, answer) => {
  const externalURL = { ...source, URL: 'bills', method: 'POST', request: [{ key: 'of', value: 'mobile' }] }
  const { at, calls, form } = openForm([
    field('text', 'mobile', { defaultValue: '0911' }),
    field('select', 'bill', { externalURL }),
  ])
  await calls[0]?.answer(list('Water', 'Light'))
  at('mobile').set('0922')
  const [water] = at('bill').getItems()
  at('mobile').onBlur()
  await calls[1]?.answer(answer)
  at('bill').choose(water)
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', mobile: '0922' })
})

test('answers after the form has closed are ignored', async () => {
  const validateResponse = vi.fn<NonNullable<FormOptions['validateResponse']>>(() => true)
  const { at, calls, close, optionsOf } = openForm(page, { validateResponse })
  at('region').choose(regions[0])
  close()
  await calls[0]?.answer(list('Hlaing'))
  expect(validateResponse).not.toHaveBeenCalled()
  expect(at('township').getItems()).toEqual([])
  expect(optionsOf('township').status).toBeUndefined()
})

test('lists and links get the whole number of which a label shows only the end', async () => {
  const label = field('label', 'account', {
    defaultValue: '9876543210',
    displayAsMask: { enabled: true, lastCharacters: '4' },
  })
  const externalURL = { URL: 'plans', method: 'POST', request: [{ key: 'account', value: 'account' }] }
  const isExternalLink = { enabled: true, fetch: true, method: 'POST', requestParams: ['account'] }
  const link = field('link', 'link', { linkType: 'api', url: 'bill', isExternalLink })
  const { calls, at } = openForm([label, field('select', 'plan', { externalURL }), link])
  void at('link').follow()
  expect(calls.map(({ url, request }) => [url, request])).toEqual([
    ['plans', { data: { account: '9876543210' } }],
    ['bill', { data: { account: '9876543210' } }],
  ])
})

test('a lookup sends the visible one of several fields that have the same name at the bank', async () => {
  const forKind = (value: string) => ({ isDependent: true, dependency: [{ name: 'to', value }] })
  const request = [{ key: 'of', value: 'mobile' }]
  const { at, calls } = openForm([
    field('switch', 'to', { defaultValue: 'shop' }),
    field('text', 'mobile_#1', { ...forKind('person'), defaultValue: '1' }),
    field('text', 'mobile_#2', { ...forKind('shop'), defaultValue: '2' }),
    field('select', 'bill', { externalURL: { ...source, URL: 'bills', method: 'POST', request } }),
  ])
  at('mobile_#2').set('3')
  at('mobile_#2').onBlur()
  expect(calls.map((call) => call.request)).toEqual([{ data: { of: '2' } }, { data: { of: '3' } }])
})

test('each side of a wallet field has its own list, choice and balance', async () => {
  const side = (name: string, URL: string) => ({
    name,
    type: '1',
    extrernalId: 'EMONEY',
    balanceValue: 'unusedValueMajor',
    externalURL: { URL, method: 'GET', listkey: 'data.balanceData', label: 'name', value: 'pouchExternalId' },
  })
  const { at, calls, form, optionsOf } = openForm([
    field('wallet-widget', 'wallets', { from: side('source', 'own'), to: side('target', 'all') }),
  ])
  const balanceData = [
    { pouchExternalId: 'EMONEY', name: 'Main', unusedValueMajor: 1234.5 },
    { pouchExternalId: 'SAVINGS', name: 'Savings', unusedValueMajor: 7 },
  ]
  await calls[0]?.answer({ data: { balanceData } })
  await calls[1]?.answer(offline)
  expect(optionsOf('wallets').from?.balance).toBe('Ks 1,234.50')
  expect(optionsOf('wallets').to).toMatchObject({ status: 'failed', balance: '-' })

  at('wallets').choose(at('wallets').getItems('from')[0], 'from')
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', source: 'EMONEY' })
  at('wallets').choose(at('wallets').getItems('from')[1], 'from')
  expect(shownBalance(optionsOf('wallets').from)).toBe('Ks 7.00')
})

test('"Try Again" on one wallet also loads the balance of the other one', async () => {
  const externalURL = { URL: 'own', listkey: 'data.balanceData', label: 'pouchExternalId', value: 'pouchExternalId' }
  const from = { extrernalId: 'EMONEY', balanceValue: 'unusedValueMajor' }
  const { at, calls, optionsOf } = openForm([
    field('wallet-widget', 'wallets', { externalURL, from, to: { ...from, type: '1', externalURL } }),
  ])
  await calls[0]?.answer(offline)
  at('wallets').reload('to')
  await calls[1]?.answer({ data: { balanceData: [{ pouchExternalId: 'EMONEY', unusedValueMajor: 7 }] } })
  expect([optionsOf('wallets').from?.balance, optionsOf('wallets').to?.balance]).toEqual(['Ks 7.00', 'Ks 7.00'])
})

test.each([
  ['is missing in the answer', { extrernalId: 'EMONEY' }, {}],
  ['belongs to a wallet that has still to be chosen', { type: '1' }, { balanceData: [{ pouchExternalId: 'A' }] }],
])("a balance isn't shown as zero if it %s", async (_case, side, data) => {
  const externalURL = { URL: 'own', listkey: 'data.balanceData', label: 'pouchExternalId', value: 'pouchExternalId' }
  const from = { ...side, balanceValue: 'unusedValueMajor', externalURL }
  const { calls, optionsOf } = openForm([field('wallet-widget', 'wallets', { externalURL, from })])
  for (const call of calls) await call.answer({ data })
  expect(shownBalance(optionsOf('wallets').from)).toBe('-')
})

describe("after a customer's number is corrected", () => {
  const asksOf = { method: 'POST', request: [{ key: 'of', value: 'customer' }] }
  const wallets = { ...asksOf, listkey: 'data.balanceData', label: 'pouchExternalId', value: 'pouchExternalId' }
  const line = { extrernalId: 'EMONEY', balanceValue: 'unusedValueMajor' }
  const has = (...ids: string[]) => ({
    data: { balanceData: ids.map((pouchExternalId) => ({ pouchExternalId, unusedValueMajor: ids.length })) },
  })

  test.each([
    [
      'is sent if both customers have it',
      has('EMONEY', 'SAVINGS'),
      [{ customer: '2', source: 'SAVINGS', target: 'SAVINGS' }],
    ],
    ["isn't sent if the second one lacks it", has('EMONEY'), []],
    ["isn't sent if the list fails to load", offline, []],
  ])('a chosen wallet %s', async (_, answer, expected) => {
    const sent: FormRequest[] = []
    const side = (name: string) => ({ type: '1', name, externalURL: { ...wallets, URL: name } })
    const { at, calls, form, optionsOf } = openForm(
      [
        field('text', 'customer', { defaultValue: '1' }),
        field('wallet-widget', 'wallets', { from: side('source'), to: side('target') }),
      ],
      { onSubmit: ({ request }) => void sent.push(request) },
    )
    for (const call of calls.splice(0)) await call.answer(has('EMONEY', 'SAVINGS'))
    for (const name of ['from', 'to'] as const) at('wallets').choose(at('wallets').getItems(name)[1], name)

    at('customer').set('2')
    const submit = form.submit()
    expect(optionsOf('wallets').from?.selectedValue).toEqual({})
    expect(calls.map(({ request }) => request)).toEqual([{ data: { of: '2' } }, { data: { of: '2' } }])
    for (const call of calls) await call.answer(answer)
    await submit
    expect(sent).toMatchObject(expected)
    expect(sent).toHaveLength(expected.length)
  })

  test.each(['select', 'radio', 'listView'])(
    'input that depends on a choice in a %s field stays if both customers have that choice',
    async (type) => {
      const plans = { URL: 'plans', ...asksOf, listKey: 'data.plans', label: 'id', value: 'id' }
      const { at, calls, values } = openForm([
        field('text', 'customer', { defaultValue: '1' }),
        field(type, 'plan', { externalURL: plans, isExternal: true }),
        field('text', 'note', { isDependent: true, dependency: [{ name: 'plan', value: 'A' }] }),
      ])
      const offers = { data: { plans: [{ id: 'A' }, { id: 'B' }] } }
      await calls[0]?.answer(offers)
      at('plan').choose(at('plan').getItems()[0])
      at('note').set('Rent')
      at('customer').set('2')
      at('customer').onBlur()
      expect(values('plan')).toEqual([''])
      await calls[1]?.answer(offers)
      expect(values('plan', 'note')).toEqual(['A', 'Rent'])
      for (const position of [1, 0]) at('plan').choose(at('plan').getItems()[position])
      expect(values('note')).toEqual([undefined])
    },
  )

  test("a late answer about the first customer doesn't replace the balance of the second one", async () => {
    const { at, calls, form, optionsOf } = openForm([
      field('text', 'customer', { defaultValue: '1' }),
      field('wallet-widget', 'wallets', { externalURL: { ...asksOf, URL: 'own' }, from: line }),
    ])
    at('customer').set('2')
    const submit = form.submit()
    await calls[1]?.answer(has('EMONEY', 'SAVINGS'))
    await calls[0]?.answer(has('EMONEY'))
    await submit
    expect(optionsOf('wallets').from?.balance).toBe('Ks 2.00')
  })
})

test('a list that depends on the answer to a validation loads after that answer', async () => {
  const request = [{ key: 'customer', value: 'customer' }]
  const { at, calls } = openForm([
    field('text', 'mobile', { onBlurURL: 'owner', blurBindIn: 'customer', blurResponseField: 'id' }),
    field('hidden', 'customer'),
    field('radio', 'bill', { externalURL: { URL: 'bills', method: 'POST', listKey: 'data.bills', request } }),
  ])
  await calls[0]?.answer({ data: { bills: [] } })
  at('mobile').set('0911')
  at('mobile').onBlur()
  await calls[1]?.answer({ data: { id: 'C7' } })
  expect(calls[2]).toMatchObject({ url: 'bills', request: { data: { customer: 'C7' } } })
})

test('input that depends on the price of a choice stays while the list of that choice loads again', async () => {
  const externalURL = { URL: 'banks', method: 'POST', label: 'id', value: 'id', listKey: 'data.banks' }
  const request = [{ key: 'amount', value: 'amount' }]
  const { at, calls, values } = openForm([
    field('text', 'amount'),
    field('select', 'bank', {
      externalURL: { ...externalURL, request },
      defaultFirstSelected: true,
      changeBindIn: 'fee',
      changeResponseField: 'fee',
    }),
    field('text', 'fee'),
    field('text', 'reason', { isDependent: true, dependency: [{ name: 'fee', isNonEmpty: true }] }),
  ])
  const banks = { data: { banks: [{ id: 'A', fee: '100' }] } }
  await calls[0]?.answer(banks)
  at('reason').set('Rent')
  at('bank').choose(at('bank').getItems()[0])
  at('amount').set('500')
  at('amount').onBlur()
  await calls[1]?.answer(banks)
  expect(values('fee', 'reason')).toEqual(['100', 'Rent'])
})

test.each(['select', 'radio', 'listView', 'checkbox'])(
  "in a %s, a stranger's name isn't replaced by the user's data, unlike a label of the page",
  async (type) => {
    const savedData = { UserAccount: [{ email: 'aye@bank.example' }] }
    const label = 'Shop {UserAccount.0.email}'
    const externalURL = { ...source, URL: 'shops', method: 'POST' }
    const sent: unknown[] = []
    const { at, calls, form } = openForm(
      [
        field(type, 'shop', { externalURL, isExternal: true }),
        field(type, 'own', { options: [{ label, value: '1' }] }),
      ],
      { savedData, onSubmit: ({ fields }) => void sent.push(fields.map(({ options }) => options)) },
    )
    await calls[0]?.answer(list(label))
    expect(labels(at('own').getItems())).toEqual(['Shop aye@bank.example'])
    const [shop] = at('shop').getItems()
    at('shop').choose(shop)
    expect(labels([shop!])).toEqual([label])
    await form.submit()
    expect(sent).toHaveLength(1)
    expect(JSON.stringify(sent)).toContain(label)
    expect(JSON.stringify(sent)).not.toContain('Shop aye@')
  },
)

test("a page's label may contain a value of the screen without a path, such as a price", () => {
  const pay = field('radio', 'pay', { options: [{ label: 'Pay {price} Ks. now', value: 'all' }] })
  const { at } = openForm([pay], { savedData: { price: '500' } })
  expect(labels(at('pay').getItems())).toEqual(['Pay 500 Ks. now'])
})

test("a stranger who is called like a text key keeps that name, and doesn't look like the bank", async () => {
  const name = 'common.homeTitle'
  const externalURL = { ...source, URL: 'people', method: 'POST' }
  const { at, calls, optionsOf } = openForm([
    field('select', 'payee', { externalURL, isExternal: true }),
    field('select', 'own', { options: [{ label: name, value: '1' }] }),
    field('label', 'to', { displayValue: { enabled: true, bindFrom: 'payee', bindParam: 'name' } }),
  ])
  const records = [
    { name, id: '09', description: 'bank.bankName' },
    { name: 'Ma Su', id: '10', description: false },
  ]
  await calls[0]?.answer({ data: { list: records } })
  const [payee, other] = at('payee').getItems()
  expect(choiceNote(other!)).toBe('')
  expect([choiceText(payee!), choiceNote(payee!)]).toEqual([name, 'bank.bankName'])
  expect(choiceText(at('own').getItems()[0]!)).toBe(text(name))
  at('payee').choose(payee)
  expect([closedText(optionsOf('payee').selectedValue!), optionsOf('to').shownValue]).toEqual([name, name])
})
