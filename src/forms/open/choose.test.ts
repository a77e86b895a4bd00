/*
 * Opens small pages with choice fields, presses their items as a user would, and compares what the
 * fields hold with what goes into the request. The main case is two items that share the value
 * `GIFT` and differ in label and price, so a match by value alone would mix them up. A press picks
 * an item from the list, and `amount` then takes its price from the item itself or from the bank's
 * answer. Requests gather in `calls` and stay open until a test answers them, so each test sets
 * the order of the answers.
 */
import { expect, test } from 'vitest'
import { field, openForm, pageOf } from './samples.testing'

// Several items may have the same value, and differ only in their price.

const offersIn = (unit: string) => [
  { label: `Small, {price} ${unit}`, value: 'GIFT', price: '1000' },
  { label: `Large, {price} ${unit}`, value: 'GIFT', price: '5000' },
]
const fillsAmount = { changeBindIn: 'amount', changeResponseField: 'price' }
const pageIn = (type: string, unit: string, options: object = fillsAmount) => [
  field(type, 'offer', { options: offersIn(unit), ...options }),
  field('text', 'amount'),
  field('text', 'note', { isDependent: true, dependency: [{ name: 'offer', value: 'GIFT' }] }),
]

test.each(['radio', 'select', 'listView'])(
  'of two items with the same value, a %s field takes the pressed one',
  (type) => {
    const { at, form } = openForm(pageIn(type, 'Ks'))
    // The items are read again at each press, so after `replace` the pressed item comes from the
    // new list with its new label.
    const press = (position: number) => at('offer').choose(at('offer').getItems()[position])
    press(0)
    at('note').set('for the first')
    // The value stays `GIFT`, so a comparison of values would see no change and leave 1000 in
    // `amount`. `select` compares whole items and marks the applied value as stale, which lets
    // 5000 through.
    press(1)
    const large = { offer: 'GIFT', amount: '5000', offerData: { price: '5000' } }
    expect(form.getSubmitRequest()).toMatchObject({ ...large, offerLabel: 'Large, {price} Ks' })
    form.replace(pageOf(pageIn(type, 'Kyats')))
    // The label has changed with the language, yet the choice must still be the large item: its
    // price stays 5000 and only its label is replaced.
    expect(form.getSubmitRequest()).toMatchObject({ ...large, offerLabel: 'Large, {price} Kyats' })
    press(0)
    expect(form.getSubmitRequest()).toMatchObject({ amount: '1000', offerData: { price: '1000' } })
  },
)

/**
 * `base` is read from the pressed item, not from a field of the page: the small item sends 1000,
 * the large one 5000. The answer's `data.total` then goes into `amount`.
 */
const asks = {
  onChangeURL: 'price',
  changeMethod: 'POST',
  changeRequest: [{ key: 'base', value: 'price', isFromSelected: true }],
  changeBindIn: 'amount',
  changeResponseField: 'data.total',
}

test.each(['radio', 'select', 'checkbox_cashback'])(
  'a %s field asks the bank for the price of the pressed item',
  async (type) => {
    const { at, calls, values } = openForm(pageIn(type, 'Ks', asks))
    for (const item of at('offer').getItems()) at('offer').choose(item)
    expect(calls.map(({ request }) => request)).toEqual([{ data: { base: '1000' } }, { data: { base: '5000' } }])
    // The answers come in reverse order. The one for the small item arrives last, and its 1100
    // must not overwrite the 5100 of the item that is now chosen.
    await calls[1]?.answer({ data: { total: '5100' } })
    await calls[0]?.answer({ data: { total: '1100' } })
    expect(values('amount')).toEqual(['5100'])
  },
)

test('when a default replaces an item with the same value, the price changes, too', async () => {
  const rule = { isDependent: true, dependency: [{ name: 'who', value: 'me', operator: 'ne' }] }
  const { at, calls, values } = openForm([
    field('radio', 'who', { options: ['me', 'you', 'both'].map((value) => ({ value })) }),
    field('select', 'offer', { options: offersIn('Ks'), defaultValue: 'GIFT', ...asks, ...rule }),
    field('text', 'amount'),
  ])
  at('who').choose({ value: 'you' })
  at('offer').choose(at('offer').getItems()[1])
  // Both `you` and `both` satisfy the rule, but the change still brings the default back. The
  // default says only `GIFT`, which fits two items, and the first one counts: the question goes
  // from base 5000 back to 1000.
  at('who').choose({ value: 'both' })
  await calls.at(-1)?.answer({ data: { total: '1100' } })
  expect(calls.at(-1)?.request).toEqual({ data: { base: '1000' } })
  expect(values('offer', 'amount')).toEqual(['GIFT', '1100'])
})

test('ticked items with the same value stay apart, too', () => {
  const { at, form, values } = openForm([
    field('checkbox', 'several', { options: offersIn('Ks') }),
    ...pageIn('checkbox_cashback', 'Ks'),
  ])
  const [small, large] = at('several').getItems()
  at('several').choose(small)
  at('several').choose(large)
  expect(values('several')).toEqual([['GIFT', 'GIFT']])
  // The second press on the small item unticks it. Filtering by value would remove both ticks;
  // comparing items leaves the large one.
  at('several').choose(small)
  expect(at('several').getState().options.ticked).toEqual([large])
  // This field holds a single tick, so the large item replaces the small one instead of joining
  // it, and `amount` ends at 5000.
  for (const item of [small, large]) at('offer').choose(item)
  expect(form.getSubmitRequest()).toMatchObject({ several: ['GIFT'], offer: ['GIFT'], amount: '5000' })
})

test('an item that the new list lacks is cleared, even if another one has its value', async () => {
  const request = [{ key: 'of', value: 'mobile' }]
  const externalURL = { URL: 'offers', method: 'POST', request, listKey: 'data', label: 'price', value: 'value' }
  const { at, calls, values } = openForm([
    field('text', 'mobile', { defaultValue: '1' }),
    field('select', 'offer', { externalURL, ...fillsAmount }),
    field('text', 'amount'),
  ])
  const [small, large] = offersIn('Ks')
  await calls[0]?.answer({ data: [small, large] })
  at('offer').choose(at('offer').getItems()[0])
  at('mobile').set('2')
  // Leaving the field finishes the edit, and that refreshes the lookups, so the list is requested
  // for customer 2.
  at('mobile').onBlur()
  await calls[1]?.answer({ data: [large] })
  // The large item has the value `GIFT` too, but it isn't the one that was chosen. Keeping the
  // choice would leave a price of 1000 beside a list that offers only 5000, so the amount goes
  // with the item.
  expect(values('offer', 'amount')).toEqual(['', undefined])
})

// A default may be a list or a single value. If none of it is in the list, the field is left
// undefined in the request, not sent as an empty list.
test.each([
  [['sms', 'post'], ['sms']],
  ['post', undefined],
])('of the default ticks %j, only those in the list are sent', (defaultValue, expected) => {
  const options = [{ label: 'SMS', value: 'sms' }]
  const { form } = openForm([field('checkbox', 'news', { options, defaultValue })])
  expect(form.getSubmitRequest().news).toEqual(expected)
})

// Without a value, an item can be told apart only by its text, and the shown text differs from the
// configured one: `Savings, {wallet.balance}` is shown as `Savings, 500`. If the press weren't
// matched to its item, `choose` would return and nothing would be asked.
test.each([
  ['select', 'is masked', '09250000002', { displayAsMask: { enabled: true, lastCharacters: '4' } }],
  ['radio', 'shows a balance', 'Savings, {wallet.balance}', {}],
  ['checkbox_cashback', 'shows a balance', 'Savings, {wallet.balance}', {}],
])('an item without a value in a %s field that %s asks the bank once', (type, _, label, options) => {
  const fields = [field(type, 'account', { options: [{ label }], onChangeURL: 'fee', ...options })]
  const { at, calls } = openForm(fields, { savedData: { wallet: { balance: '500' } } })
  at('account').choose(at('account').getItems()[0])
  expect(calls).toHaveLength(1)
})

test('after the user has unticked all items of a saved record, an empty list is sent', () => {
  const options = { options: [{ label: 'Rice', value: 'R' }], defaultValue: ['R'] }
  const { at, form } = openForm([field('multiselect', 'goods', options), field('multiselect', 'untouched')])
  // Both fields are now empty, but only this one was emptied by the user. The bank has to hear of
  // that, while `untouched` stays out of the request.
  at('goods').set([])
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', goods: [] })
})
