import { expect, test } from 'vitest'
import { searchChoices } from './choiceItems'
import { choiceText } from './choices'
import type { ChoiceItem } from '../options/choiceOptions'
import { parseListResponse } from './parseListResponse'

const source = { label: 'name', value: 'id' }
const hle = { name: 'Hledan', id: 1 }
const pairs = (items: readonly ChoiceItem[]) => items.map(({ label, value }) => [label, value])

test.each([
  ['a list', { data: [hle, null, {}] }, source, [['Hledan', 1]]],
  [
    'a record by numbers',
    { data: { 0: hle, 1: { name: 'Sule', id: 2 } } },
    source,
    [
      ['Hledan', 1],
      ['Sule', 2],
    ],
  ],
  ['a single record', { data: hle }, source, [['Hledan', 1]]],
  ['a list under a key', { data: { all: [hle] } }, { ...source, listKey: 'data.all' }, [['Hledan', 1]]],
  ['no list under a key', { data: { all: 'none' } }, { ...source, listKey: 'data.all' }, []],
  ['nothing', { data: null }, source, []],
  ['several members', { data: [hle] }, { label: 'name|id|none', value: 'id' }, [['Hledan 1 ', 1]]],
  ['texts by language', { data: [{ name: { en: 'A', mm: 'B' }, id: 1 }] }, source, [['A', 1]]],
  [
    'a number with a name by language',
    { data: [{ no: '0012', bank: { en: 'A', mm: 'B' } }] },
    { label: 'no|bank', value: 'no' },
    [['0012 A', '0012']],
  ],
  [
    'names of texts',
    {
      data: [
        { name: 'light', id: 1 },
        { name: 'x', id: 2 },
      ],
    },
    { ...source, isFromLanguageConstant: 'common.' },
    [
      ['Light', 1],
      ['x', 2],
    ],
  ],
])('%s is read', (_, answer, how, expected) => {
  expect(pairs(parseListResponse(answer, how))).toEqual(expected)
})

test('columns become a card, and the search finds their texts', () => {
  const displayResponse = [
    { label: 'Name', value: 'name', displaySelected: true },
    { label: 'No.', value: 'id', valueSendInAPI: true, isHide: true },
  ]
  const items = parseListResponse({ data: [hle] }, { displayResponse })
  expect(items[0]).toMatchObject({
    label: 'Hledan',
    value: 1,
    label0: 'Name',
    value0: 'Hledan',
    label1: 'No.',
    value1: 1,
  })
})

test('a choice with several values shows them all, and the search finds each', () => {
  const label = [{ value: 'name', displayInSelect: 1 }, { value: 'id', displayInSelect: true }, { value: 'hidden' }]
  const items = parseListResponse({ data: [hle] }, { label, value: 'id' }, { type: 'withMultipleValue' })
  expect(searchChoices(items, 'dan · 1')).toEqual(items)
  expect(searchChoices(items, '')).toEqual(items)
  expect(searchChoices(items, 'sule')).toEqual([])
  expect(searchChoices([{ label: 42 }], '2')).toHaveLength(1)
})

const shown = (value: string) => ({ value, displayInSelect: true })
const [name, no, nick] = [shown('name'), shown('no'), shown('nick')]
const account = { id: 17, no: '0012', name: 'Savings' }

test.each([
  ['a bank by language', [name, no], { ...account, name: { en: 'A', mm: 'B' } }, 'A · 0012'],
  ['a nickname that is null', [nick, no], { ...account, nick: null }, '0012'],
  ['a nickname that is missing', [nick, no], account, '0012'],
  ['no value at all', [nick], account, '17'],
  [
    'no value that the page chooses for the closed field',
    [{ value: 'name' }, { value: 'no' }],
    account,
    'Savings · 0012',
  ],
])('an account with %s is told from others', (_, label, entry, expected) => {
  const items = parseListResponse({ data: [entry] }, { label, value: 'id' }, { type: 'withMultipleValue' })
  expect(items.map(choiceText)).toEqual([expected])
})

test("the page's own options get their values from the user's account", () => {
  const accountOptions = [{ label: 'Mobile', value: 'data.mobile' }]
  const items = parseListResponse(
    { data: { mobile: '0925' } },
    { listKey: 'useGetUserAccountReducer' },
    { accountOptions },
  )
  expect(items).toEqual([{ label: 'Mobile', value: '0925' }])
})
