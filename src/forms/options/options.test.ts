import { expect, test } from 'vitest'
import { field, openForm, pageOf } from '../open/samples.testing'
import { choiceItems } from '../page/choiceItems'
import { parseResponse } from '../page/parseResponse'
import { fieldValue } from '../records/fieldValue'
import { recordLines } from '../records/recordLines'
import { cardItem } from '../records/valueItems'
import { createForwardRequest } from '../request/customRequests'
import { createRequestObject } from '../request/requestMapper'
import { readCardFields } from './fieldOptions'
import { readMappingList } from './requestMapping'
import { readForwardRequest } from './submitConfiguration'

// The forms in which the bank may write each kind of value.

type Loose = Readonly<Record<string, unknown>>

const optionsOf = (input_type: string, options: Loose) =>
  pageOf([field(input_type, 'one', options)]).page_field_configuration[0]!.row[0]!.options

const records: readonly Loose[] = [
  { label: 'A', open: true, kind: 1 },
  { label: 'B', open: false, kind: 2 },
  { label: 'C' },
]
const labels = (found: readonly Loose[]) => found.map(({ label }) => label)

/** For each table that compares: the records whose member at the path has that value. */
const findersOf: Readonly<Record<string, (path: string, value: unknown) => unknown[]>> = {
  filter: (key, value) => labels(choiceItems(optionsOf('select', { options: records, filter: [{ key, value }] }), {})),
  forwarded(key, value) {
    const item = { key: 'found', value: '0.label', isFromResponse: true, filter: [{ key, value }] }
    return Object.values(createForwardRequest(readForwardRequest({ enabled: true, request: [item] }), {}, records))
  },
  card(path, key) {
    const [pair = {}] = readCardFields([{ value: path, mapping: [{ label: 'none' }, { key, label: 'this' }] }]) ?? []
    return labels(records.filter((record) => fieldValue(cardItem(pair, 0), record) === 'this'))
  },
  list(path, key) {
    const field_list = [{ value: path, mapping: [{ label: 'none' }, { key, label: 'this' }] }]
    const lines = recordLines(records, optionsOf('listwidgetType2', { field_list }))
    return labels(lines.filter(({ cells }) => cells[0]?.value === 'this').map(({ record }) => record))
  },
  total(compareKey, compareValue) {
    const parameters = [{ responseParam: 'kind', operator: '+', compareKey, compareValue }]
    const calculation = { listKey: 'records', parameters }
    const { values } = openForm([field('amount-with-word', 'one', { calculation })], { savedData: { records } })
    return labels(records.filter(({ kind }) => `${String(kind)}.00` === values('one')[0]))
  },
}

test.each([
  ['open', true, 'A'],
  ['open', 'true', 'A'],
  ['open', false, 'B'],
  ['open', 'false', 'B'],
  ['kind', 2, 'B'],
  ['kind', '2', 'B'],
])('every table finds the same records by "%s" and %j', (path, value, expected) => {
  for (const [table, find] of Object.entries(findersOf)) expect([table, find(path, value)]).toEqual([table, [expected]])
})

test.each([
  [true, [false, true, false]],
  ['true', [false, true, false]],
  [1, [false, true, false]],
  [false, [true, false, true]],
  ['false', [true, false, true]],
])(
  'a field that shows while a switch is %j does so before the switch is used, while it is on, and while it is off',
  (value, expected) => {
    for (const type of ['switch', 'terms-condition']) {
      const dependency = [{ name: 'who', value }]
      const { at } = openForm([field(type, 'who'), field('text', 'more', { isDependent: true, dependency })])
      const isVisible = [undefined, true, false].map((isOn) => {
        if (isOn !== undefined) at('who').set(isOn)
        return at('more').getState().isVisible
      })
      expect([type, isVisible]).toEqual([type, expected])
    }
  },
)

test.each([
  [1, true],
  ['1', 'true'],
  ['true', 1],
  [0, false],
  ['0', 'false'],
  ['false', false],
])('a switch that a record has set to %j is the same as %j for the fields that depend on it', (defaultValue, value) => {
  const dependsOn = (name: string, rule: unknown, operator?: string) =>
    field('text', name, { isDependent: true, dependency: [{ name: 'auto', value: rule, operator }] })
  const rows = [field('switch', 'auto', { defaultValue }), dependsOn('same', value), dependsOn('other', value, 'ne')]
  const { at } = openForm(rows)
  expect(['same', 'other'].map((name) => at(name).getState().isVisible)).toEqual([true, false])
})

test.each([
  ['plain', 'Light', 'Light'],
  ['a key', 'common.light', 'Light'],
  ['by language', { locale: { en: 'Light', mm: 'အလင်း' } }, 'Light'],
  ['a number', 17, '17'],
])('every table can read texts that are %s', (_, label, expected) => {
  const mapping = [{ key: true, label }]
  const [pair = {}] = readCardFields([{ value: 'open', mapping }]) ?? []
  const [line] = recordLines(records, optionsOf('listwidgetType2', { field_list: [{ label, value: 'open', mapping }] }))
  const read = [
    optionsOf('text', { label }).label,
    fieldValue(cardItem(pair, 0), records[0]),
    line?.cells[0]?.label,
    line?.cells[0]?.value,
  ]
  expect(read).toEqual(read.map(() => expected))
})

test('"" can have a meaning, unlike a missing value', () => {
  const field_list = [{ value: 'open', mapping: [{ label: 'none' }, { key: '', label: 'unknown' }] }]
  const lines = recordLines(records, optionsOf('listwidgetType2', { field_list }))
  expect(lines.map(({ cells }) => cells[0]?.value)).toEqual(['true', 'false', 'unknown'])
  const page_submit_configuration = { page_submit_on_mobile_success_url: '', page_submit_url: '' }
  expect(parseResponse({ page_submit_configuration }).page_submit_configuration).toEqual({
    page_submit_on_mobile_success_url: '',
  })
})

test.each([true, 0, 'T1'])('a value that the bank wants back, such as %j, is sent unchanged', (value) => {
  const requestList = readMappingList([{ key: 'given', value, useAsDefault: true }])
  expect(createRequestObject({ requestList }).data.given).toBe(value)
})
