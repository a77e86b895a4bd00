/*
 * Opens small sample pages and checks what showing and hiding a field does to its value and to the
 * request. A test changes fields through the opened form, answers the recorded bank calls by hand
 * where a lookup takes part, and then compares field values with the request. The outcome depends
 * on what hid the field: a new choice clears the input that hung on it, while a text that is being
 * edited keeps it. The last group feeds in rules that form a circle, where the point is that
 * opening and changing the page come to an end.
 */
import { describe, expect, test } from 'vitest'
import type { FormSubmitPayload } from '../page/types'
import { readFields } from '../request/readFields'
import { field, openForm } from './samples.testing'

// Hidden fields don't count, and a new choice clears the fields that depended on the last one.

type Opened = ReturnType<typeof openForm>

/**
 * Without an operator, the rule means plain equality in these tests: `shownBy('who', 'other')`
 * shows the field while `who` is "other".
 */
const shownBy = (name: string, value: string, operator?: string) => ({
  isDependent: true,
  dependency: [{ name, value, operator }],
})
/**
 * The items have no label, which is why the item that is sent along as `whoData` further down is
 * just `{ value: 'me' }`.
 */
const people = [{ value: 'me' }, { value: 'other' }]

/**
 * Takes only rows, since `onSubmit` is already used to collect the payloads. The `void` drops the
 * new length that `push` returns, so the handler returns nothing that the form could wait for.
 */
function openSending(rows: Parameters<typeof openForm>[0]) {
  const sent: FormSubmitPayload[] = []
  return { sent, ...openForm(rows, { onSubmit: (payload) => void sent.push(payload) }) }
}

describe('hiding a field with another choice', () => {
  // Both helpers return a function that takes the form later, because the table below is built
  // before any form is open.
  const pick = (value: unknown) => (opened: Opened) => opened.at('who').choose({ value })
  const set = (value: unknown) => (opened: Opened) => opened.at('who').set(value)
  const ticks = [{ value: 'other' }]

  type Loose = Readonly<Record<string, unknown>>
  // The columns are the type of the deciding field, its options, the rule of the fields below it,
  // and the steps that show and hide them. The checkbox has the same step twice: choosing a ticked
  // item again unticks it.
  test.each<[string, Loose, Loose, (opened: Opened) => void, (opened: Opened) => void]>([
    ['select', { options: people }, shownBy('who', 'other'), pick('other'), pick('me')],
    ['select', { options: people }, shownBy('who', 'me', 'ne'), pick('other'), pick('me')],
    ['radio', { options: people }, shownBy('who', 'other'), pick('other'), pick('me')],
    ['listView', { options: people }, shownBy('who', 'other'), pick('other'), pick('me')],
    ['checkbox', { options: ticks }, shownBy('who', 'other', 'ctns'), pick('other'), pick('other')],
    ['switch', {}, shownBy('who', 'true'), set(true), set(false)],
    ['terms-condition', {}, shownBy('who', 'true'), set(true), set(false)],
  ])('in a %s %j clears its value', (type, options, rule, show, hide) => {
    // A typed text and a wallet hang on the same rule, so one step hides both kinds of input. The
    // wallet side is sent under its own name, "pouch", not under "wallet".
    const opened = openForm([
      field(type, 'who', options),
      field('text', 'mobile', rule),
      field('wallet-widget', 'wallet', { ...rule, from: { type: '1', name: 'pouch' } }),
    ])
    const { at, form, values } = opened
    show(opened)
    at('mobile').set('0911')
    // No call is answered in this test, so the wallet gets its list by hand before an item is
    // chosen from it.
    at('wallet').setItems([{ value: 'W1' }], 'from')
    at('wallet').choose({ value: 'W1' }, 'from')
    expect(form.getSubmitRequest()).toMatchObject({ mobile: '0911', pouch: 'W1' })
    hide(opened)
    expect(form.getSubmitRequest()).not.toHaveProperty('mobile')
    // A missing key while the field is hidden doesn't prove that its value is gone. Only showing
    // the fields again tells a cleared value from one that was merely left out: the text is
    // undefined now, and "pouch" stays out although the wallet is visible.
    show(opened)
    expect(values('mobile')).toEqual([undefined])
    expect(form.getSubmitRequest()).not.toHaveProperty('pouch')
  })
})

test('choosing the same item again keeps the fields that depend on it', () => {
  const { at, values } = openForm([
    field('select', 'who', { options: people }),
    field('text', 'mobile', shownBy('who', 'other')),
  ])
  at('who').choose({ value: 'other' })
  at('mobile').set('0911')
  // The item equals the one already chosen, so `who` doesn't really change, and the number typed
  // below it has to survive.
  at('who').choose({ value: 'other' })
  expect(values('mobile')).toEqual(['0911'])
})

test.each([
  ['again', 'A'],
  ['instead of another one', 'B'],
])('a choice made %s keeps input that depends on its price from the bank', async (_, value) => {
  // `reason` hangs on `amount`, and `amount` is filled by the answer to a choice in `plan`. If the
  // amount were emptied as soon as a plan is chosen, `reason` would be hidden until the answer
  // came, and its text could be lost.
  const { at, calls, values } = openForm([
    field('select', 'plan', {
      options: [{ value: 'A' }, { value: 'B' }],
      onChangeURL: 'price/',
      changeBindIn: 'amount',
      changeResponseField: 'data.price',
    }),
    field('text', 'amount'),
    field('text', 'reason', { isDependent: true, dependency: [{ name: 'amount', isNonEmpty: true }] }),
  ])
  at('plan').choose({ value: 'A' })
  await calls[0]?.answer({ data: { price: '500' } })
  at('reason').set('Rent')
  at('plan').choose({ value })
  // The second call belongs to the second choice, so choosing "A" again asks for the price again,
  // too. The amount goes from 500 to 600 while "Rent" stays.
  await calls[1]?.answer({ data: { price: '600' } })
  expect(values('amount', 'reason')).toEqual(['600', 'Rent'])
})

test('a new choice hides all fields that depend on the last one, with their defaults', async () => {
  // The rules form a chain: `who` shows `bank`, and `bank` shows `account` and `serviceId`. The
  // defaults matter, because a `bank` that is hidden but still counts as "A" would keep the two
  // fields below it in the request.
  const { at, form, sent } = openSending([
    field('select', 'who', { options: people }),
    field('select', 'bank', {
      ...shownBy('who', 'other'),
      options: [{ value: 'A' }, { value: 'B' }],
      defaultValue: 'A',
    }),
    field('text', 'account', shownBy('bank', 'A')),
    field('hidden', 'serviceId', { ...shownBy('bank', 'A'), defaultValue: 'BANK' }),
  ])
  at('who').choose({ value: 'other' })
  at('account').set('123')
  expect(form.getSubmitRequest()).toMatchObject({ bank: 'A', account: '123', serviceId: 'BANK' })
  at('who').choose({ value: 'me' })
  await form.submit()
  expect(sent[0]?.request).toEqual({ page_id: 'FLD00', who: 'me', whoData: { value: 'me' } })
  // The submitted fields are read a second time by another way than the request. The hidden ones
  // must be missing there as well, and the last argument comes back as `userIdentifier`.
  expect(readFields('check', sent[0]!.fields, '09')).toEqual({ userIdentifier: '09', who: 'me' })
})

test('input that is hidden while a text is being corrected comes back with its field', () => {
  const { at, form } = openForm([field('text', 'amount'), field('text', 'reason', shownBy('amount', '1000', 'gt'))])
  at('amount').set('5000')
  at('reason').set('Rent')
  // On the way from 5000 to 6000 the text is 500 for a moment. The rule asks for more than 1000,
  // so `reason` leaves the page and the request, but "Rent" is kept for its return.
  at('amount').set('500')
  expect(form.getSubmitRequest()).not.toHaveProperty('reason')
  at('amount').set('6000')
  expect(form.getSubmitRequest()).toMatchObject({ amount: '6000', reason: 'Rent' })
})

test('when an answer changes a choice, the fields that depend on it are cleared', async () => {
  const { at, calls, values } = openForm([
    field('text', 'customer', { onBlurURL: 'check', blurBindIn: 'kind', blurResponseField: 'kind' }),
    field('switch', 'kind'),
    field('text', 'meter', shownBy('kind', 'home')),
  ])
  // Leaving the field starts the check, so the newest call is the one to answer. Taking the last
  // call instead of a fixed index lets the helper run several times.
  async function check(customer: string, kind: string) {
    at('customer').set(customer)
    at('customer').onBlur()
    await calls.at(-1)?.answer({ data: { kind } })
  }
  await check('1', 'home')
  at('meter').set('M1')
  // The kind goes from "home" to "shop" and back to "home". The last answer shows `meter` again,
  // but "M1" was typed for the first customer and must not come back for the third.
  await check('2', 'shop')
  await check('3', 'home')
  expect(values('kind', 'meter')).toEqual(['home', undefined])
})

describe('of two fields with the same name, the visible one counts', () => {
  // For '1000' this gives one item with the value "p1000" and both label and price "1000", so a
  // test can tell whether the value or the price was read.
  const offers = (price: string) => [{ value: `p${price}`, label: price, price }]
  // `offer` and `part` stand here twice, and `kind` decides which of the two is visible. The
  // label, the rule of `large`, the request of `plan` and the target of its list all refer to them
  // by name, so each has to find the visible one.
  const rows = [
    field('select', 'kind', { options: [{ value: 'water' }, { value: 'power' }], defaultValue: 'water' }),
    field('select', 'offer', { ...shownBy('kind', 'water'), options: offers('1000'), defaultValue: 'p1000' }),
    field('select', 'offer', { ...shownBy('kind', 'power'), options: offers('9000'), defaultValue: 'p9000' }),
    field('label', 'line', { displayValue: { enabled: true, bindFrom: 'offer', bindParam: 'price' } }),
    field('text', 'large', shownBy('offer', 'p9000')),
    field('select', 'plan', {
      options: [{ value: 'a' }],
      onChangeURL: 'prices',
      changeMethod: 'POST',
      changeRequest: [{ key: 'of', value: 'offer' }],
      changeBindIn: 'fee',
      changeResponseField: 'data.fee',
      setOptionsIn: 'part',
    }),
    field('select', 'part', { ...shownBy('kind', 'water'), externalURL: { listKey: 'data.parts', value: 'id' } }),
    field('select', 'part', { ...shownBy('kind', 'power'), externalURL: { listKey: 'data.parts', value: 'id' } }),
    field('text', 'fee'),
  ]

  test.each([
    ['water', '1000', false],
    ['power', '9000', true],
  ])('for %s', async (kind, price, isLarge) => {
    const { at, calls, form } = openForm(rows)
    at('kind').choose({ value: kind })
    expect(at('line').getState().options.shownValue).toBe(price)
    expect(at('offer').getState().options.updatedValue).toBe(`p${price}`)
    // `large` hangs on "p9000", the default of the second `offer`. It would be visible for water
    // as well if the hidden `offer` were asked.
    expect(at('large').getState().isVisible).toBe(isLarge)
    at('plan').choose({ value: 'a' })
    expect(calls.at(-1)?.request).toEqual({ data: { of: `p${price}` } })
    // One answer serves two targets: the number 5 goes to `fee` and is sent as the text "5", and
    // the list under `data.parts` goes to the visible `part`.
    await calls.at(-1)?.answer({ data: { fee: 5, parts: [{ id: 'x' }] } })
    expect(at('part').getItems()).toHaveLength(1)
    expect(form.getSubmitRequest()).toMatchObject({ offer: `p${price}`, line: price, fee: '5' })
  })

  test('also if both stand in one row, and for the comparison of two texts', async () => {
    // `kind` starts as "new", so only the second `pin` with "2222" is visible. `again` holds the
    // same value, and a comparison with the hidden "1111" would leave an error at it.
    const only = (value: string, defaultValue: string) => ({ ...shownBy('kind', value), defaultValue })
    const again = { isCompare: true, isMatch: true, compareWith: 'pin' }
    const { at, errorOf, form } = openForm([
      field('text', 'kind', { defaultValue: 'new' }),
      [field('text', 'pin', only('old', '1111')), field('text', 'pin', only('new', '2222'))],
      field('text', 'again', { ...again, defaultValue: '2222' }),
    ])
    expect(at('pin').getState().options.updatedValue).toBe('2222')
    await form.submit()
    expect(errorOf('again')).toBeUndefined()
  })
})

// The lookup asks for "mobile" in both cases. A field named "mobile_#1" has to be found under that
// name, too.
test.each(['mobile', 'mobile_#1'])('a price for a %s that was hidden meanwhile is loaded again', async (name) => {
  const { at, calls, form, sent } = openSending([
    field('select', 'who', { options: people }),
    field('text', name, shownBy('who', 'other')),
    field('select', 'bill', {
      options: [{ value: 'tax' }],
      onChangeURL: 'bill',
      changeMethod: 'POST',
      changeRequest: [{ key: 'of', value: 'mobile' }],
      changeBindIn: 'amount',
      changeResponseField: 'data.amount',
    }),
    field('text', 'amount'),
  ])
  at('who').choose({ value: 'other' })
  at(name).set('0911')
  at('bill').choose({ value: 'tax' })
  await calls[0]?.answer({ data: { amount: '50000' } })
  at('who').choose({ value: 'me' })
  // Not awaited yet, because the submit waits for the second price, which the next line delivers.
  // Awaiting it here would never end.
  const submit = form.submit()
  await calls[1]?.answer({ data: { amount: '1000' } })
  await submit
  // The first price was asked for with the number 0911. Once that field is hidden, the same lookup
  // has nothing to send, so the old 50000 no longer fits, and only the 1000 of the second answer
  // may be sent.
  expect(calls.map(({ request }) => request)).toEqual([{ data: { of: '0911' } }, { data: {} }])
  expect(sent.map(({ request }) => request.amount)).toEqual(['1000'])
})

test('a list loads once, even if its choice hides the field that was sent', async () => {
  const request = [{ key: 'code', value: 'code' }]
  // The second `code` is visible while no plan is chosen and sends "7". Choosing "G" hides it, and
  // the first one stays hidden as well, so the list's request would look different now although
  // its choice was made from a valid list.
  const { at, calls, form, sent } = openSending([
    field('text', 'code', shownBy('plan', 'none')),
    field('text', 'code', {
      isDependent: true,
      dependency: [{ name: 'plan', isEmpty: true }],
      defaultValue: '7',
    }),
    field('select', 'plan', { externalURL: { URL: 'plans', method: 'POST', request, label: 'id', value: 'id' } }),
  ])
  await calls[0]?.answer({ data: [{ id: 'G' }] })
  at('plan').choose({ value: 'G' })
  // Not awaited, so that a submit held up by a second, unanswered call shows up as a failed poll.
  void form.submit()
  await expect.poll(() => sent).toHaveLength(1)
  expect(calls.map((call) => call.request)).toEqual([{ data: { code: '7' } }])
})

// In the pairs, `a` = 2 shows the `b` with 2, which shows the `a` with 1, which shows the `b` with
// 1, which shows the `a` with 2 again. No state satisfies the rules, so following them has to be
// cut off at some point.
test.each([
  [
    'one field that depends on itself',
    [field('text', 'a', { isDependent: true, dependency: [{ name: 'a', isEmpty: true }] })],
  ],
  [
    'three that hide each other',
    ['ab', 'bc', 'ca'].map(([name = '', other]) =>
      field('text', name, { isDependent: true, dependency: [{ name: other, isEmpty: true }], defaultValue: '1' }),
    ),
  ],
  [
    'two pairs of fields with the same name that show each other in turn',
    [
      field('text', 'a', { ...shownBy('b', '1'), defaultValue: '2' }),
      field('text', 'a', { ...shownBy('b', '2'), defaultValue: '1' }),
      field('text', 'b', { ...shownBy('a', '1'), defaultValue: '1' }),
      field('text', 'b', { ...shownBy('a', '2'), defaultValue: '2' }),
    ],
  ],
  [
    'a label that hides the choice that it reads',
    [
      field('switch', 'a', { ...shownBy('line', 'typed'), defaultValue: 'typed' }),
      field('radio', 'a', { options: [{ value: 'typed' }] }),
      field('label', 'line', { displayValue: { enabled: true, bindFrom: 'a', bindParam: 'value' } }),
    ],
  ],
])('rules that depend on each other in a circle stop: %s', (_, rows) => {
  // Defaults already set the circle going when the page opens, and the typed value does so once
  // more. Rules that were followed without end would never let these two lines return.
  const { at, values } = openForm(rows)
  at('a').set('typed')
  expect(values('a')).toEqual(['typed'])
})
