/*
 * Opens forms on sample pages, types and chooses in them, and checks what the form keeps when its
 * page is replaced, reset or submitted. Fields are reached by name through `at`, or by position
 * where two share a name, and the results are read from `values`, the field's state or the submit
 * request. `replace` brings a new page into the same form and so tests which input outlives it,
 * while `reset` drops input on purpose. Bank requests wait in `calls` until the test answers them.
 */
import { expect, test, vi } from 'vitest'
import { field, openForm, pageOf } from './samples.testing'

test('a typed letter redraws only its own field, and the one that it shows', () => {
  const { at } = openForm([
    field('text', 'note'),
    field('text', 'reason', { isDependent: true, dependency: [{ name: 'note', isNonEmpty: true }] }),
    field('text', 'other'),
  ])
  // The list is never emptied, so it shows the order of the redraws as well as their number.
  const redrawn: string[] = []
  for (const name of ['note', 'reason', 'other']) at(name).subscribe(() => redrawn.push(name))

  at('note').set('a')
  expect(redrawn).toEqual(['note', 'reason'])
  expect(at('reason').getState().isVisible).toBe(true)
  at('note').set('ab')
  // Only the last `note` is new. With `ab` the rule of `reason` is still met, as it was with `a`,
  // so nothing changes there and it isn't redrawn.
  expect(redrawn).toEqual(['note', 'reason', 'note'])
})

/**
 * Names, types and values are the same in both languages. Only the labels differ, so the two pages
 * count as having the same fields.
 */
const card = (language: 'en' | 'mm') => [
  field('text', 'name', { label: { en: 'Name', mm: 'အမည်' }[language], defaultValue: 'Aye', required: true }),
  field('select', 'kind', {
    options: [
      { label: { en: 'Gold', mm: 'ရွှေ' }[language], value: 'G' },
      { label: { en: 'Silver', mm: 'ငွေ' }[language], value: 'S' },
    ],
  }),
]

test('another amount stays visible while the user types it, even if it has the name of its choice', () => {
  const options = ['1000', 'other'].map((value) => ({ value, label: value }))
  const isOther = { isDependent: true, dependency: [{ name: 'amount', value: 'other' }] }
  const { form } = openForm([
    field('radio', 'amount', { options }),
    field('text', 'amount', isOther),
    field('text', 'reason', isOther),
  ])
  // Two fields are called `amount`, so they are taken by position: the choice, the typed amount
  // and the reason.
  const fields = form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
  fields[0]?.choose(options[1])
  for (const amount of ['7', '75']) {
    // The typed 7 now stands under the name `amount`, where the rule asks for `other`. Read
    // literally, the rule would hide the very field that the user is typing in, and `reason` with
    // it. The request takes the typed number, not `other`.
    fields[1]?.set(amount)
    expect(fields.map((one) => one.getState().isVisible)).toEqual([true, true, true])
    expect(form.getSubmitRequest()).toMatchObject({ amount })
  }
})

test('the second of two fields with the same name is compared with the first one', async () => {
  const onSubmit = vi.fn<() => void>()
  // The field names its own name as the one to compare with. If it found itself, any input would
  // match, and 1112 would pass beside 1111.
  const again = { isCompare: true, isMatch: true, compareWith: 'toUser' }
  const { form } = openForm([field('text', 'toUser'), field('text', 'toUser', again)], { onSubmit })
  const [first, second] = form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
  first?.set('1111')
  second?.set('1112')
  await form.submit()
  expect(onSubmit).not.toHaveBeenCalled()
  second?.set('1111')
  await form.submit()
  expect(onSubmit).toHaveBeenCalledOnce()
})

test('another language changes the texts and keeps the input; a reset clears it', () => {
  const { form, at, optionsOf, values } = openForm(card('en'))
  at('name').set('Min')
  at('kind').choose(at('kind').getItems()[1])

  expect(form.hasSameFields(pageOf(card('mm')))).toBe(true)
  form.replace(pageOf(card('mm')))
  expect(optionsOf('name').label).toBe('အမည်')
  // The new page has the default `Aye` as well, but the user's `Min` comes first.
  expect(values('name', 'kind')).toEqual(['Min', 'S'])
  // The choice is looked up again in the new list, so its label changes language while its value
  // stays `S`.
  expect(optionsOf('kind').selectedValue).toMatchObject({ label: 'ငွေ' })

  form.reset()
  // `name` goes back to its default. `kind` has none, so it becomes empty and its selected item is
  // an empty object.
  expect(values('name', 'kind')).toEqual(['Aye', ''])
  expect(optionsOf('kind').selectedValue).toEqual({})
  expect(form.hasSameFields(pageOf([field('text', 'other')]))).toBe(false)
  // The fields are the same here, but another page id is enough to make it a different page.
  expect(form.hasSameFields({ ...pageOf(card('en')), page_id: 'OTHER' })).toBe(false)
})

test('a reset of named fields clears only their input', () => {
  const { form, at, values } = openForm([field('text', 'to'), field('text', 'amount')])
  at('to').set('0925')
  at('amount').set('500')
  // A name that the page lacks is ignored. `to` loses its input, so the next page's default 0926
  // can take its place; `amount` wasn't named and keeps 500.
  form.reset(['to', 'missing'])
  form.replace(pageOf([field('text', 'to', { defaultValue: '0926', isDisabled: true }), field('text', 'amount')]))
  expect(values('to', 'amount')).toEqual(['0926', '500'])
})

test('a reset of named fields also clears what they have filled in; the same input asks the bank again', async () => {
  const sent: unknown[] = []
  const plans = [{ value: 'G', price: '5000' }]
  const { at, calls, form, values } = openForm(
    [
      field('text', 'to', { onBlurURL: 'check', blurBindIn: 'owner', blurResponseField: 'name' }),
      field('text', 'owner'),
      field('select', 'plan', { options: plans, changeBindIn: 'amount', changeResponseField: 'price' }),
      field('text', 'amount'),
    ],
    { onSubmit: ({ request }) => void sent.push(request) },
  )
  at('to').set('0925')
  at('to').onBlur()
  await calls[0]?.answer({ data: { name: 'Min Thu' } })
  at('plan').choose(plans[0])
  // `amount` isn't named, but its 5000 came from the plan, so it has to go with the plan.
  form.reset(['to', 'owner', 'plan'])
  expect(values('owner', 'amount')).toEqual(['', undefined])

  at('to').set('0925')
  // The promise isn't awaited yet, because the submit waits for the bank's answer, which the next
  // line gives. The cursor hasn't left the field this time, so the submit itself has to ask,
  // although the number is the same as before.
  const submit = form.submit()
  await calls[1]?.answer({ data: { name: 'Min Thu' } })
  await submit
  expect(sent).toEqual([{ page_id: 'FLD00', to: '0925', owner: 'Min Thu' }])
})

test('if texts are read-only, a chosen contact submits', async () => {
  const sent: unknown[] = []
  const { at } = openForm([field('text', 'to', { required: true })], {
    isQRCode: true,
    onPressEditText() {},
    onSubmit: ({ request }) => void sent.push(request.to),
  })
  at('to').setContact('0925')
  // `setContact` is not awaited, so the test polls until the submit has arrived.
  await vi.waitFor(() => expect(sent).toEqual(['0925']))
})

test("with `boundValuesReplaceInput`, changed values at the page's paths replace the input, and other input stays", () => {
  const rows = (trip: string) => [
    field('text', 'trip', { responseBindFrom: 'trip', defaultValue: trip }),
    field('text', 'seats', { defaultValue: trip }),
  ]
  const { form, at, values } = openForm(rows('Bagan'), { boundValuesReplaceInput: true })
  at('trip').set('Inle')
  at('seats').set('3')
  form.replace(pageOf(rows('Bagan')))
  // The page brings `Bagan` again, which is no news, so the typed `Inle` stays.
  expect(values('trip', 'seats')).toEqual(['Inle', '3'])
  form.replace(pageOf(rows('Mandalay')))
  // Both defaults have changed to `Mandalay`, but only `trip` is bound to a path in the answer.
  // `seats` has no path, so its typed 3 stays.
  expect(values('trip', 'seats')).toEqual(['Mandalay', '3'])
})

test("the user can't change disabled fields or choose disabled items", () => {
  const items = [
    { label: 'A', value: 'a' },
    { label: 'B', value: 'b', isDisabled: true },
  ]
  const { at, values } = openForm([
    field('text', 'note', { isDisabled: true, defaultValue: 'as it was' }),
    field('select', 'fixed', { isDisabled: true, options: items, defaultValue: 'a' }),
    field('select', 'free', { options: items, defaultValue: 'a' }),
    field('file', 'card', { isDisabled: true, defaultValue: 'id 1' }),
  ])
  at('note').set('changed')
  // Choosing without an item clears the choice, which a disabled field must refuse as well.
  at('fixed').choose()
  // The field itself is enabled here; the item is what blocks the choice.
  at('free').choose(items[1])
  // An answer may have disabled the field while its camera was open.
  at('card').setFile({ uri: 'data:image/jpeg,a', fileName: 'a.jpg', fileSize: 1, type: 'image/jpeg' })
  expect(values('note', 'fixed', 'free', 'card')).toEqual(['as it was', 'a', 'a', 'id 1'])
})

// A second press on `a` unticks it, so three presses leave `b`. The cashback field keeps one tick
// at most, and pressing it twice leaves an empty list. A radio field holds the plain value, not a
// list.
test.each([
  ['checkbox', ['a', 'b', 'a'], ['b']],
  ['checkbox_cashback', ['a', 'b'], ['b']],
  ['checkbox_cashback', ['a', 'a'], []],
  ['radio', ['a', 'b'], 'b'],
])('choosing in a %s field %j gives %j', (type, picks, expected) => {
  const { at, values } = openForm([field(type, 'one', { options: [{ value: 'a' }, { value: 'b' }] })])
  // The pressed item is a new object with only a value, so it must be found by its content, not by
  // identity.
  for (const pick of picks) at('one').choose({ value: pick })
  expect(values('one')).toEqual([expected])
})
