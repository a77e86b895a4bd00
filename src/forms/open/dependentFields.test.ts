import { describe, expect, test } from 'vitest'
import { field, offline, openForm, pageOf } from './samples.testing'
import type { FormOptions } from './host'

// The request contains what the user sees, in whatever order the answers come.

const plans = [
  { label: 'Gold', value: 'G', price: '5000' },
  { label: 'Silver', value: 'S', price: '2000' },
]
const plan = (options = {}) => field('select', 'plan', { options: plans, changeBindIn: 'amount', ...options })
const priced = { changeResponseField: 'price' }
const asked = { onChangeURL: 'prices/', changeResponseField: 'data.price' }
const listed = { listKey: 'data', label: 'label', value: 'value' }
const price = (amount: string) => ({ data: { price: amount } })

function openSending(rows: Parameters<typeof openForm>[0], options: FormOptions = {}) {
  const sent: unknown[] = []
  return { ...openForm(rows, { onSubmit: ({ request }) => void sent.push(request), ...options }), sent }
}

test('a default choice fills other fields once, like a choice of the user', () => {
  const page = [plan({ ...priced, defaultValue: 'G' }), field('text', 'amount', { defaultValue: '1000' })]
  const { at, form, values } = openForm(page)
  expect(values('amount')).toEqual(['5000'])
  at('amount').set('70')
  form.open()
  form.replace(pageOf(page))
  expect(values('amount')).toEqual(['70'])
  at('plan').choose(at('plan').getItems()[0]) // now the user has chosen it
  expect(values('amount')).toEqual(['5000'])
})

const kind = field('radio', 'kind', { options: [{ value: 'data' }, { value: 'voice' }], defaultValue: 'data' })
const only = (name: string) => ({ isDependent: true, dependency: [{ name: 'kind', value: name }] })

test('a choice fills other fields while it is visible, and clears them when it is hidden', () => {
  const { at, form } = openForm([
    kind,
    plan({ ...priced, ...only('data'), name: 'dataPlan', defaultValue: 'G' }),
    plan({ ...priced, ...only('voice'), name: 'voicePlan' }),
    field('hidden', 'amount', { defaultValue: '1000' }),
  ])
  at('kind').choose({ value: 'voice' })
  expect(form.getSubmitRequest()).toMatchObject({ amount: '1000' })
  at('voicePlan').choose(plans[1])
  expect(form.getSubmitRequest()).toMatchObject({ voicePlan: 'S', amount: '2000' })
  at('kind').choose({ value: 'data' })
  expect(form.getSubmitRequest()).toMatchObject({ dataPlan: 'G', amount: '5000' })
})

test("a price from the screen's data changes with that data, until the user types another one", () => {
  const dataWith = (price: string) => ({ savedData: { bill: [{ part: 'all', price }] } })
  const part = { compareWith: { enabled: true, listKey: 'bill', key: 'part', value: 'all' }, responseBindFrom: 'price' }
  const { at, form, values } = openForm(
    [
      field('radio', 'pay', {
        options: [{ value: 'all', label: 'All: {price}', ...part }],
        changeBindIn: 'amount',
        changeResponseField: 'displayAmount',
      }),
      field('text', 'amount'),
    ],
    dataWith('5000'),
  )
  at('pay').choose(at('pay').getItems()[0])
  form.setHost(dataWith('7000'))
  expect(form.getSubmitRequest()).toMatchObject({ payLabel: 'All: 7000', payDisplayAmount: '7000', amount: '7000' })
  at('amount').set('100')
  form.setHost(dataWith('9000'))
  expect(values('amount')).toEqual(['100'])
})

describe('a price from the bank', () => {
  const pageFor = (customer: string) => [
    field('text', 'customer', { defaultValue: customer }),
    plan({
      ...asked,
      changeMethod: 'POST',
      changeRequest: ['customer', 'plan', 'amount'].map((name) => ({ key: name, value: name })),
    }),
    field('text', 'amount'),
  ]

  test.each<[string, (form: ReturnType<typeof openSending>) => unknown]>([
    ['is typed', ({ at }) => (at('customer').set('2'), at('customer').onBlur())],
    ['is typed and sent at once', ({ at, form }) => (at('customer').set('2'), form.submit())],
    ['comes from an earlier page', ({ form }) => form.replace(pageOf(pageFor('2')))],
  ])('is loaded again when another customer %s', async (_, change) => {
    const opened = openSending(pageFor('1'))
    const { at, calls, form, sent } = opened
    at('plan').choose(plans[0])
    await calls[0]?.answer(price('5000'))
    at('customer').onBlur()
    expect(calls).toHaveLength(1)
    void change(opened)
    const submit = form.submit()
    await calls[1]?.answer(price('7000'))
    await submit
    expect(calls.map(({ request }) => request)).toMatchObject([
      { data: { customer: '1' } },
      { data: { customer: '2' } },
    ])
    await expect.poll(() => sent).toMatchObject([{ customer: '2', plan: 'G', amount: '7000' }])
  })
})

test("a refusal for another customer clears the last one's price", async () => {
  const priced = plan({ ...asked, changeMethod: 'POST', changeRequest: [{ key: 'customer', value: 'customer' }] })
  const { at, calls, values } = openForm([field('text', 'customer'), priced, field('text', 'amount')])
  at('customer').set('1')
  at('plan').choose(plans[0])
  await calls[0]?.answer(price('5000'))
  expect(values('amount')).toEqual(['5000'])
  at('customer').set('2')
  at('customer').onBlur()
  await calls[1]?.answer({ responseCode: 1, errCode: '1056' })
  expect(values('amount')).toEqual([undefined])
})

test.each(['text', 'hidden'])(
  "a page's default in a field of type %s isn't the price that the bank has refused to tell",
  async (type) => {
    const { at, calls, form } = openForm([plan(asked), field(type, 'amount', { defaultValue: '50' })])
    expect(form.getSubmitRequest()).toMatchObject({ amount: '50' })
    at('plan').choose(plans[0])
    await calls[0]?.answer({ responseCode: 1, errCode: '1056' })
    expect(form.getSubmitRequest()).not.toHaveProperty('amount')
  },
)

const sends = (...names: string[]) => ({
  ...asked,
  changeMethod: 'POST',
  changeRequest: names.map((name) => ({ key: name, value: name })),
})

test('a fee is added once to the typed amount, even if other fields change', async () => {
  const { at, calls, form, sent } = openSending([
    field('text', 'customer'),
    plan(sends('customer', 'amount')),
    field('text', 'amount'),
  ])
  at('amount').set('5000')
  at('plan').choose(plans[0])
  await calls[0]?.answer(price('5100'))
  at('amount').onBlur()
  at('customer').set('2')
  at('customer').onBlur()
  await calls[1]?.answer(price('5200'))
  at('plan').choose(plans[1])
  await calls[2]?.answer(price('5300'))
  await form.submit()
  expect(calls.map(({ request }) => request)).toMatchObject(Array(3).fill({ data: { amount: '5000' } }))
  expect(sent).toMatchObject([{ amount: '5300' }])
})

test("hiding and showing an amount with its fee doesn't add another fee", async () => {
  const { at, calls, values } = openSending([kind, plan(sends('amount')), field('text', 'amount', only('data'))])
  at('amount').set('5000')
  at('plan').choose(plans[0])
  await calls[0]?.answer(price('5100'))
  for (const value of ['voice', 'data']) at('kind').choose({ value })
  expect([calls.length, values('amount')]).toEqual([1, ['5100']])
})

test('two choices add their fees to the same amount once each', async () => {
  const adding = (name: string) => plan({ ...sends('amount'), name })
  const { at, calls, form, sent } = openSending([field('text', 'amount'), adding('one'), adding('two')])
  at('amount').set('1000')
  at('one').choose(plans[0])
  await calls[0]?.answer(price('1100'))
  at('two').choose(plans[0])
  await calls[1]?.answer(price('1200'))
  at('amount').onBlur()
  void form.submit()
  await expect.poll(() => sent).toMatchObject([{ amount: '1200' }])
  expect(calls).toHaveLength(2)
})

test('a submit waits for a price that depends on the answer to a validation', async () => {
  const { at, calls, form, sent } = openSending([
    field('text', 'customer', { onBlurURL: 'check', blurBindIn: 'level', blurResponseField: 'level' }),
    field('hidden', 'level'),
    plan(sends('level')),
    field('text', 'amount'),
  ])
  at('plan').choose(plans[0])
  await calls[0]?.answer(price('5000'))
  at('customer').set('2')
  const submit = form.submit()
  await calls[1]?.answer({ data: { level: 'VIP' } })
  await calls[2]?.answer(price('4000'))
  await submit
  expect(sent).toMatchObject([{ level: 'VIP', amount: '4000' }])
})

test('a choice that only makes the bank send an OTP does so once', () => {
  const sending = { onChangeURL: 'code', changeMethod: 'POST', changeRequest: [{ key: 'to', value: 'name' }] }
  const { at, calls } = openForm([plan({ ...sending, changeBindIn: undefined }), field('text', 'name')])
  at('plan').choose(plans[0])
  at('name').set('Aye')
  at('name').onBlur()
  expect(calls).toHaveLength(1)
})

test('when an amount is hidden, its conversion is cleared', () => {
  const amount = (name: string, convertingValue: string) =>
    field('text', name, { ...only(name), convertingValue, hiddenFieldName: 'amount' })
  const { at, form } = openForm([kind, amount('data', '2'), amount('voice', '3'), field('hidden', 'amount')])
  at('data').set('10')
  expect(form.getSubmitRequest()).toMatchObject({ data: '10', amount: '20.00' })
  at('kind').choose({ value: 'voice' })
  expect(form.getSubmitRequest()).not.toHaveProperty('amount')
})

test('a choice that is hidden by its own price keeps the price', () => {
  const isUnpriced = { isDependent: true, dependency: [{ name: 'amount', isEmpty: true }] }
  const { at, values } = openForm([plan({ ...priced, ...isUnpriced }), field('text', 'amount')])
  at('plan').choose(plans[0])
  expect([...values('amount'), at('plan').getState().isVisible]).toEqual(['5000', false])
  at('amount').set('')
  expect([...values('amount'), at('plan').getState().isVisible]).toEqual(['', true])
})

test('of two choices that fill the same field, the newest counts, and after a clear the other one', async () => {
  const { at, calls, values } = openForm([plan(asked), plan({ ...asked, name: 'cashback' }), field('hidden', 'amount')])
  at('plan').choose(plans[0])
  at('cashback').choose(plans[1])
  await calls[1]?.answer(price('4500'))
  await calls[0]?.answer(price('5000'))
  expect(values('amount')).toEqual(['4500'])
  at('cashback').choose()
  expect(values('amount')).toEqual(['5000'])
})

test('a late price for a choice that was hidden fills nothing', async () => {
  const { at, calls, values } = openForm([kind, plan({ ...asked, ...only('data') }), field('hidden', 'amount')])
  at('plan').choose(plans[0])
  at('kind').choose({ value: 'voice' })
  at('kind').choose({ value: 'data' })
  await calls[0]?.answer(price('5000'))
  expect(values('plan', 'amount')).toEqual(['', undefined])
})

test('a default choice loads its price, and keeps a dependent list that the page contains', async () => {
  const { calls, values } = openForm([
    plan({ ...asked, setOptionsIn: 'shop', defaultValue: 'G' }),
    field('select', 'shop', { options: [{ value: 'A' }], defaultValue: 'A' }),
    field('text', 'amount', { defaultValue: '1000' }),
  ])
  await calls[0]?.answer(price('5000'))
  expect(values('shop', 'amount')).toEqual(['A', '5000'])
})

test('a submit waits for the values of a choice, and fails without them', async () => {
  const { at, calls, errorOf, optionsOf, form, sent } = openSending([plan(asked), field('hidden', 'amount')])
  at('plan').choose(plans[0])
  at('plan').choose(plans[1])
  expect(optionsOf('plan').bindStatus).toBe('loading')
  const first = form.submit()
  await calls[0]?.answer(price('5000'))
  await calls[1]?.answer(offline)
  await first
  expect([sent, optionsOf('plan').bindStatus]).toEqual([[], 'failed'])
  expect(errorOf('plan')).toBe('Sorry, something went wrong. Please try again')

  at('plan').reload()
  const second = form.submit()
  await calls[2]?.answer(price('2000'))
  await second
  expect(calls[2]?.url).toBe('prices/S')
  expect(sent).toMatchObject([{ plan: 'S', amount: '2000' }])
})

test("a default choice isn't sent without its price if its list has failed to load", async () => {
  const { calls, form, sent } = openSending([
    field('select', 'shop', {
      options: [{ value: 'A' }],
      defaultValue: 'A',
      onChangeURL: 'plans/',
      setOptionsIn: 'plan',
    }),
    plan({ ...priced, options: undefined, defaultValue: 'G' }),
    field('hidden', 'amount', { defaultValue: '1000' }),
  ])
  await calls[0]?.answer(offline)
  const submit = form.submit()
  await calls[1]?.answer(offline)
  await submit
  expect([calls.length, sent]).toEqual([2, []])
})

test.each([
  ['closed and opened again', { plan: 'G', amount: '5000' }],
  ['reset', { page_id: 'FLD00' }],
])('a submit sends nothing if its form is %s meanwhile; the next one sends %j', async (how, expected) => {
  const { at, calls, close, form, sent } = openSending([plan(asked), field('hidden', 'amount')])
  at('plan').choose(plans[0])
  const submit = form.submit()
  if (how === 'reset') form.reset()
  else {
    close()
    form.open()
  }
  for (const call of calls) await call.answer(price('5000'))
  await submit
  expect(sent).toEqual([])
  await form.submit()
  expect(sent).toMatchObject([expected])
})

test('a form that reopens with another default choice clears the list of the last one', async () => {
  const onChange = [
    { ...listed, onChangeURL: 'plans/', setOptionsIn: 'plan' },
    { ...asked, changeBindIn: 'amount' },
  ]
  const rows = (defaultValue: string) => [
    field('select', 'shop', {
      options: [{ value: 'A' }, { value: 'B' }],
      defaultValue,
      onChangeType: 'multiple',
      onChange,
    }),
    field('select', 'plan', { defaultFirstSelected: true }),
    field('hidden', 'amount'),
  ]
  const { calls, close, form, values } = openForm(rows('A'))
  await calls[1]?.answer({ data: plans })
  expect(values('plan')).toEqual(['G'])
  close()
  form.replace(pageOf(rows('B')))
  form.open()
  expect(values('shop', 'plan')).toEqual(['B', ''])
})

test('an immediate submit waits for the list with the price of the default choice', async () => {
  const externalURL = { ...listed, URL: 'plans' }
  const { calls, form, sent } = openSending([
    plan({ ...priced, options: undefined, externalURL, defaultValue: 'G' }),
    field('hidden', 'amount', { defaultValue: '1000' }),
  ])
  const submit = form.submit()
  await calls[0]?.answer({ data: plans })
  await submit
  expect(sent).toMatchObject([{ plan: 'G', amount: '5000' }])
})

test('clearing a choice clears the list that it has loaded', async () => {
  const loading = { onChangeURL: 'plans/', setOptionsIn: 'plan' }
  const { at, calls, values } = openForm([
    field('select', 'shop', { options: [{ value: 'A' }, { value: 'B' }], defaultValue: 'A', ...loading }),
    plan({ ...priced, options: undefined, externalURL: listed, defaultValue: 'G' }),
  ])
  await calls[0]?.answer({ data: plans })
  at('plan').choose(at('plan').getItems()[1])
  expect(values('shop', 'plan')).toEqual(['A', 'S'])
  at('shop').choose()
  expect(values('shop', 'plan')).toEqual(['', ''])
})

test('a late answer keeps what the user has typed meanwhile into a dependent field', async () => {
  const dependency = [{ name: 'amount', operator: 'NOT_EQUAL', value: '1' }]
  const { at, calls, values } = openForm([
    plan(asked),
    field('radio', 'amount', { options: [{ value: '2000' }, { value: '5000' }] }),
    field('text', 'note', { isDependent: true, dependency }),
  ])
  at('plan').choose(plans[0])
  await calls[0]?.answer(price('2000'))
  at('plan').choose(plans[1])
  at('note').set('typed')
  await calls[1]?.answer(price('5000'))
  expect(values('amount', 'note')).toEqual(['5000', 'typed'])
})

const orders = [
  ['list', 'balance', 'page'],
  ['list', 'page', 'balance'],
  ['balance', 'list', 'page'],
  ['balance', 'page', 'list'],
  ['page', 'list', 'balance'],
  ['page', 'balance', 'list'],
] as const

test.each(orders)('the request is the same if %s comes first, then %s, then %s', async (...order) => {
  const rows = (plan: string, left?: string) => [
    field('select', 'plan', {
      externalURL: { ...listed, URL: 'plans' },
      changeBindIn: 'amount',
      ...priced,
      defaultValue: plan,
    }),
    field('text', 'amount', { defaultValue: '1000' }),
    field('text', 'left', { isGetFromBalanceReducer: 'EMONEY', defaultValue: left }),
    field('text', 'note', { defaultValue: left }),
  ]
  const { at, calls, form } = openForm(rows('G'))
  const balanceData = [{ pouchExternalId: 'EMONEY', unusedValueMajor: 7 }]
  const answers = {
    list: () => calls.find(({ url }) => url === 'plans')?.answer({ data: plans }),
    balance: () => calls.find(({ url }) => url !== 'plans')?.answer({ data: { balanceData } }),
    page: () => form.replace(pageOf(rows('S', '900'))),
  }
  at('note').set('typed')
  for (const answer of order) await answers[answer]()
  expect(form.getSubmitRequest()).toMatchObject({ plan: 'S', amount: '2000', left: '900', note: 'typed' })
})

test('an answer keeps what was typed after its request, a refusal all that was typed, and a reset nothing', async () => {
  const { at, calls, form, values } = openForm([plan(asked), field('text', 'amount'), field('text', 'other')])
  at('plan').choose(plans[0])
  at('amount').set('70')
  await calls[0]?.answer(price('5000'))
  expect(values('amount')).toEqual(['70'])

  at('plan').choose(plans[1])
  await calls[1]?.answer({ responseCode: 1, errCode: '1056' })
  expect(values('amount')).toEqual(['70'])

  at('plan').choose(plans[0])
  form.reset()
  await calls[2]?.answer(price('2000'))
  expect(values('plan', 'amount')).toEqual(['', undefined])
})

test('a price that came after a typed amount is shown when that amount is cleared', async () => {
  const { at, calls, values } = openForm([kind, plan(asked), field('text', 'amount', only('data'))])
  at('plan').choose(plans[0])
  at('amount').set('70')
  await calls[0]?.answer(price('5000'))
  at('kind').choose({ value: 'voice' })
  at('kind').choose({ value: 'data' })
  expect(values('amount')).toEqual(['5000'])
})

test('a cleared dependent field shows its default, even one that comes later', () => {
  const rows = (reason?: string) => [
    field('radio', 'kind', { options: [{ value: 'a' }, { value: 'b' }] }),
    field('text', 'reason', {
      isDependent: true,
      dependency: [{ name: 'kind', isNonEmpty: true }],
      defaultValue: reason,
    }),
  ]
  const { at, form, values } = openForm(rows())
  at('kind').choose({ value: 'a' })
  at('reason').set('typed')
  at('kind').choose({ value: 'b' })
  expect(values('reason')).toEqual([undefined])
  form.replace(pageOf(rows('rent')))
  expect(values('reason')).toEqual(['rent'])
})

const cities = { options: [{ value: 'YGN' }], required: true }

test.each([
  ['radio', 'MDY', '', 'This field is required'],
  ['listView', 'MDY', '', 'This field is required'],
  ['select', 'MDY', 'MDY', undefined],
  ['select', 'YGN', 'YGN', undefined],
])('a %s field that another one fills with "%s" holds "%s"', async (type, value, expected, error) => {
  const { at, errorOf, form, values } = openForm([
    field('text', 'from', { changeBindIn: 'city' }),
    field(type, 'city', cities),
  ])
  at('from').set(value)
  await form.submit()
  expect([...values('city'), errorOf('city')]).toEqual([expected, error])
})

test('an item that opens a screen passes on the fields that it shows', () => {
  const opened: unknown[] = []
  const onRedirectNextScreenClickOnListView = (request: unknown) => void opened.push(request)
  const options = ['a', 'b'].map((value) => ({ value, screenName: 'Next' }))
  const amount = (value: string, defaultValue: number) =>
    field('hidden', 'amount', { isDependent: true, dependency: [{ name: 'plan', value }], defaultValue })
  const { at } = openForm(
    [field('listView', 'plan', { isDirectSubmit: true, options }), amount('a', 1000), amount('b', 5000)],
    { onRedirectNextScreenClickOnListView },
  )
  for (const item of options) at('plan').choose(item)
  expect(opened).toMatchObject([
    { plan: 'a', amount: 1000 },
    { plan: 'b', amount: 5000 },
  ])
})
