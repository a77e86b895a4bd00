import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { hasReadableFields, parseResponse } from './parseResponse'
import { field } from '../open/samples.testing'

const first = (entry: unknown) => parseResponse([entry]).page_field_configuration[0]?.row[0]

test('rows may come without their list, and each field still gets its position', () => {
  const rows = [field('text', 'a'), { id: 'R1', row: field('text', 'b') }, null, { row: [{}, field('text', 'c')] }]
  const { page_field_configuration: parsed } = parseResponse({ page_id: 7, page_field_configuration: rows })
  expect(parsed.map(({ id, row }) => [id, row.map(({ options }) => options.id)])).toEqual([
    [0, ['00']],
    ['R1', ['01']],
    [2, ['02', '12']],
  ])
  expect(parsed[2]?.row[1]).toMatchObject({ input_type: 'text', indexAt: { row: 2, col: 1 } })
  expect(parsed[2]?.row[0]?.input_type).toBe('unknown')
})

test.each([
  ['asks for it', true, 'text', ['language_select', 'text']],
  ['asks for it in a text', 'true', 'text', ['language_select', 'text']],
  ["doesn't ask for it", 'false', 'text', ['text']],
  ['has one', true, 'language_select', ['language_select']],
])('a login page that %s contains the choice of the language', (_, language_selection, type, types) => {
  const page = { language_selection, page_submit_configuration: { page_submit_url: 'adapter/v1/login' } }
  const { page_field_configuration } = parseResponse({ ...page, page_field_configuration: [field(type, 'a')] })
  expect(page_field_configuration.flatMap(({ row }) => row.map(({ input_type }) => input_type))).toEqual(types)
})

test('a title is also used in sentences, and so has no markup', () => {
  expect(parseResponse({ page_title: 'Load <b>from</b><LineBreak>card' }).page_title).toBe('Load from\ncard')
})

test.each([undefined, null, 'text', {}, { page_field_configuration: 'none' }, [null, 5, { row: 'none' }]])(
  'the page %j has no fields',
  (page) => {
    expect(parseResponse(page).page_field_configuration.flatMap(({ row }) => row)).toEqual([])
  },
)

test.each([
  [undefined, true],
  ['', true],
  [[], true],
  [[field('text', 'a'), null, { row: [field('text', 'b')] }], true],
  [{ row: [field('text', 'a')] }, false],
  ['none', false],
  [[null], false],
  [[{ row: 'none' }], false],
  [[field('text', 'a'), 'none'], false],
])('the fields %j can be read: %s', (page_field_configuration, isReadable) => {
  expect(hasReadableFields({ page_field_configuration })).toBe(isReadable)
})

const blank = { label: '', value: '' }
const [a, b, all] = [
  { label: 'A', value: 'a' },
  { label: 'B', value: 2 },
  { label: 'All', value: '' },
]

test.each([
  [
    'select',
    { options: [blank, a, blank, b], defaultValue: '2' },
    { options: [a, b], selectedValue: b, updatedValue: 2 },
  ],
  ['radio', { options: [a, b], defaultValue: 'c' }, { selectedValue: {}, updatedValue: '' }],
  ['select', { options: [all, a], defaultValue: '' }, { placeHolder: 'All', selectedValue: {}, updatedValue: '' }],
  ['select', { options: [all, a] }, { selectedValue: {}, updatedValue: '' }],
  [
    'select',
    { options: [all], defaultValue: '', externalURL: { URL: 'kinds' }, placeHolder: 'Choose' },
    { placeHolder: 'Choose' },
  ],
  ['checkbox', { options: [a], defaultValue: 'a' }, { updatedValue: ['a'] }],
  [
    'text',
    { defaultValue: 5, label: ['wrong'], required: 'false' },
    { updatedValue: '5', label: undefined, required: true },
  ],
  ['text', { type: 'hidden', defaultValue: 5 }, { updatedValue: 5 }],
  ['text', { isDisabled: true, name: 'mobile', defaultValue: 5 }, { updatedValue: 5 }],
  ['text', { regex: [{ key: '' }, { key: '^a', message: 'm' }, {}] }, { regex: [{ key: '^a', message: 'm' }] }],
  ['text', { regex: [{ key: ' ' }] }, { regex: undefined }],
  ['terms-condition', { defaultValue: 'false' }, { updatedValue: '' }],
  ['terms-condition', { defaultValue: 'true' }, { updatedValue: true }],
  ['datepicker', { type: 'monthYear', displayFormat: 'MMM' }, { format: 'MM/YYYY', displayFormat: 'MMM' }],
  ['datepicker', { defaultValue: 'Invalid Date' }, { updatedValue: '' }],
  ['avatarWithName', { isDisabled: true }, { updatedValue: '0925' }],
  ['switch', { type: 'permission', name: 'Camera' }, { updatedValue: true }],
  ['switch', { type: 'permission', name: 'constructor' }, { updatedValue: false }],
])('a %s field with %j is read as %j', (type, options, expected) => {
  AppCache.set({ Key_Permission: { Camera: true }, LOGINUSERNAME: '0925' })
  const parsed: Readonly<Record<string, unknown>> = first(field(type, 'one', options))?.options ?? {}
  expect(Object.fromEntries(Object.keys(expected).map((name) => [name, parsed[name]]))).toEqual(expected)
})
