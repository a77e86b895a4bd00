/*
 * Checks what `buildRequest` sends for pages that nobody has edited. `requestOf` turns sample rows
 * into the fields that it takes, and the tables then go from single fields to the harder cases,
 * where buttons, visible fields and hidden fields compete for one name. What is left of the hidden
 * fields comes back separately, as `hiddenRequest`.
 */
import { expect, test } from 'vitest'
import { buildRequest } from './buildRequest'
import { field, pageOf } from '../open/samples.testing'

/**
 * `requestOf` hides a field by this flag alone, without looking at what it depends on.
 */
const isOff = { isDependent: true }

/** The request of an untouched page. Dependent fields are hidden. */
function requestOf(rows: Parameters<typeof pageOf>[0], buttonName?: string) {
  // `configured` is the same object as `options`, as on a page before any change. That is why a
  // default of "self" counts as meant and is replaced by the user.
  const fields = pageOf(rows).page_field_configuration.map(({ row }) =>
    row.map(({ input_type, options }) => ({
      input_type,
      options,
      configured: options,
      isVisible: !options.isDependent,
    })),
  )
  // "self" becomes 0925. The row about a prefix expects the same text, but there it is joined from
  // "09" and "25".
  return buildRequest(fields, { pageId: '', userIdentifier: '0925', buttonName })
}

/**
 * Each member has a text of its own, so the results show where they come from: `payLabel` is "N",
 * the name, and not "L", the label.
 */
const item = { value: 'b', name: 'N', label: 'L', description: 'D', product: 'P' }
/**
 * A part needs its column in its name, and the hidden field needs its own name as default, or
 * nothing is joined. The joined text comes after the row's other entries and replaces them, so
 * "05", "03" and "2006" give "05032006". If all parts are empty, it is undefined and the name is
 * dropped.
 */
const parts = (...values: string[]) => [
  ...values.map((defaultValue, index) => field('text', `dob_#${index}`, { defaultValue })),
  field('hidden', 'dob', { defaultValue: 'dob' }),
]

// The parts of a date are nested once more because they are joined only within one row.
test.each([
  ['names lose their numbers', [field('text', 'mobile_1', { defaultValue: '1' })], { mobile: '1' }],
  ['blank texts stay away', [field('text', 'a', { defaultValue: ' ' }), field('text', '', { defaultValue: 'b' })], {}],
  [
    'a chosen item brings its members',
    [field('select', 'pay', { options: [item], defaultValue: 'b' })],
    { pay: 'b', payLabel: 'N', payDescription: 'D', payData: item },
  ],
  [
    'they go with the choice if another field says something else',
    [field('select', 'pay', { options: [item], defaultValue: 'b' }), field('text', 'pay_1', { defaultValue: 'c' })],
    { pay: 'c' },
  ],
  [
    'a card of a list brings others',
    [field('listView', 'pay', { options: [item], defaultValue: 'b' })],
    { pay: 'b', payLabel: 'N', payDescription: 'D', payProduct: 'P', payValue: 'b', payData: item },
  ],
  [
    'its name is sent in words, however the bank writes it in all languages',
    [field('select', 'pay', { options: [{ value: 1, name: { en: 'Cash', mm: 'ငွေသား' } }], defaultValue: 1 })],
    { pay: 1, payLabel: 'Cash', payData: { value: 1, name: { en: 'Cash', mm: 'ငွေသား' } } },
  ],
  [
    'a name in parts gives way to what stood in the list',
    [field('select', 'to', { options: [{ value: 1, name: { first: 'Aye' }, label: 'Aye Chan' }], defaultValue: 1 })],
    { to: 1, toLabel: 'Aye Chan', toData: { value: 1, name: { first: 'Aye' }, label: 'Aye Chan' } },
  ],
  ['parts of a date are joined', [parts('05', '03', '2006')], { dob: '05032006' }],
  ['an empty date is left out', [parts('', '', '')], {}],
  ['a hidden field alone sends its default', [field('hidden', 'flag', { defaultValue: 'flag' })], { flag: 'flag' }],
  ['an empty one, too', [field('hidden', 'flag', { defaultValue: '' })], { flag: '' }],
  ['nothing is ticked in boxes that nobody touched', [field('checkbox', 'extras', { options: [item] })], {}],
  [
    '"self" is the user',
    [field('radio', 'for', { options: [{ value: 'self' }], defaultValue: 'self' })],
    { for: '0925', forData: { value: 'self' } },
  ],
  [
    'a prefix goes along',
    [field('text', 'mobile', { defaultValue: '25', prefixConfig: { enabled: true, bindInRequest: true, key: '09' } })],
    { mobile: '0925' },
  ],
  ['a file has an address, too', [field('file', 'photo', { defaultValue: 'id' })], { photo: 'id' }],
  ['a button alone is always sent', [field('button', 'go', { defaultValue: 'next' })], { go: 'next' }],
  [
    'of two buttons, none without a press',
    ['a', 'b'].map((value) => field('button', 'go', { defaultValue: value })),
    {},
  ],
])('%s', (_, rows, expected) => {
  // The strict comparison also fails for a member that is present but undefined, which must not
  // reach the request.
  expect(requestOf(rows).request).toStrictEqual(expected)
})

test.each([
  ['what was typed', field('text', 'amount', { defaultValue: '500' }), '500'],
  ['nothing of a label', field('label', 'amount', { defaultValue: 'Ks 500' }), '100'],
])('with a hidden field of the same name, the request has %s', (_, shown, amount) => {
  expect(requestOf([shown, field('hidden', 'amount', { defaultValue: '100' })]).request).toMatchObject({ amount })
})

// The number at the end is removed for the request, so "action_#1" and "action_#2" share the key
// "action" just as two equal names do.
test.each([
  ['one name', ['action', 'action']],
  ['numbers in their names', ['action_#1', 'action_#2']],
])('of two buttons with %s, only the pressed one is sent', (_, names) => {
  const answers = ['REJECT', 'APPROVE']
  const buttons = names.map((name, index) => field('button', name, { defaultValue: answers[index] }))
  // The pressed button is known by its `defaultValue`, so each answer is passed once as the
  // button's name.
  expect(answers.map((pressed) => requestOf([buttons], pressed).request)).toStrictEqual([
    { action: 'REJECT' },
    { action: 'APPROVE' },
  ])
})

/**
 * The choice and the typed number both send `toUser`. Only the choice has a label, which shows
 * whose members were sent.
 */
const friend = { value: '0911', label: 'Ma Su' }
const picked = field('select', 'toUser_#1', { options: [friend], defaultValue: '0911' })
const typed = field('text', 'toUser_#2', { defaultValue: '0955' })

// The order of the rows matters: of the two visible fields with a value, the lower one is sent. An
// empty one doesn't displace the choice above it.
test.each([
  ['a number that was typed below a choice goes without its name', [picked, typed], { toUser: '0955' }],
  ['a choice below a number', [typed, picked], { toUser: '0911', toUserLabel: 'Ma Su', toUserData: friend }],
  ['a choice whose other way was left empty', [picked, field('text', 'toUser_#2')], { toUserLabel: 'Ma Su' }],
  [
    'a corrected number, not the hidden one',
    [typed, field('hidden', 'toUser', { defaultValue: '0911' })],
    { toUser: '0955' },
  ],
  [
    'a number above an empty hidden field',
    [typed, field('hidden', 'toUser', { defaultValue: '' })],
    { toUser: '0955' },
  ],
  [
    'what the page knows, under a label',
    [field('label', 'toUser', { updatedValue: 'U Ba' }), field('hidden', 'toUser', { defaultValue: 5 })],
    { toUser: 5 },
  ],
])('of several fields with one name, only one is sent: %s', (_, rows, expected) => {
  const { request } = requestOf(rows)
  expect(request).toMatchObject(expected)
  // `toMatchObject` ignores additional members, so a name left beside another person's number
  // would pass without this line.
  expect(Object.hasOwn(request, 'toUserLabel')).toBe(Object.hasOwn(expected, 'toUserLabel'))
})

test('a chosen wallet is sent, even if only its side has a name', () => {
  // The widget has no name of its own, so it is sent only because `buildRequest` asks `sentNames`
  // and doesn't look at `options.name` alone.
  const options = { from: { type: '1', name: 'wallet', selectedValue: { value: 'POINTS' } } }
  const widget = { input_type: 'wallet-widget', options, configured: options, isVisible: true } as const
  expect(buildRequest([[widget]], { pageId: '', userIdentifier: '' }).request).toEqual({ wallet: 'POINTS' })
})

test('hidden fields are sent separately, unless a visible one has the same name', () => {
  const rows = [
    field('text', 'a', { defaultValue: '1', ...isOff }),
    field('text', 'b', { defaultValue: '2', ...isOff }),
    field('text', 'b', { defaultValue: '3' }),
  ]
  // The visible `b` sends "3", so the hidden "2" appears in neither part. No visible field sends
  // `a`, so it stays in `hiddenRequest`.
  expect(requestOf(rows)).toEqual({ request: { b: '3' }, hiddenRequest: { a: '1' } })
})
