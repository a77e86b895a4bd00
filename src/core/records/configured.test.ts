/*
 * Covers the readers of configured texts: routes, searches for a field on a page, alignments and
 * styles. Most cases are malformed or ambiguous inputs, which must give a usable result instead of
 * an error. The searches share one small page, `list`, whose second row holds the same field
 * twice.
 */
import { expect, test } from 'vitest'
import { findColRowIndexes, getAlignment, getScreenAndParams, styleConfiguration } from './configured'

// `flag` is dropped for want of a "=", and a value ends at a second "=" or "?": `a=x%20y=z` keeps
// "x%20y", and `b=?c=4` leaves `b` empty.
test.each([
  ['AllServicesScreen ', 'AllServicesScreen', []],
  ['Form?a=1&b=2&a=3', 'Form', [{ a: '1' }, { b: '2' }, { a: '3' }]],
  ['Form?a=x%20y=z&flag&b=?c=4', 'Form', [{ a: 'x%20y' }, { b: '' }]],
  [undefined, '', []],
])('the route "%s" opens "%s" with %j', (route, screenName, params) => {
  // `params` keeps both values of a repeated name, while in `paramsObj` the last one wins, so `a`
  // is 3.
  expect(getScreenAndParams(route)).toEqual({ screenName, params, paramsObj: Object.assign({}, ...params) })
})

const field = (input_type: string, name?: unknown) => ({ input_type, options: { name } })
const list = [
  { row: [field('text', 'note')] },
  { row: [field('text', 'pin'), field('number', 'amount'), field('number', 'amount')] },
  { row: [field('number', 5)] },
]

// Row 1 has two amounts but reports only the first, at column 1. Values are compared without
// conversion, so '5' misses the number 5, and `fieldOrValue` finds nothing without a `fieldValue`.
test.each([
  ['a name', { fieldKey: 'name', fieldValue: 'amount' }, [[1, 1]]],
  [
    'either of two names',
    { fieldKey: 'name', fieldValue: 'amount', fieldOrValue: 'note' },
    [
      [0, 0],
      [1, 1],
    ],
  ],
  [
    'an input type',
    { fieldValue: 'number', dataTypeSearch: true },
    [
      [1, 1],
      [2, 0],
    ],
  ],
  ['a number under a text', { fieldKey: 'name', fieldValue: '5' }, []],
  ['nothing', { fieldKey: 'name', fieldOrValue: 'note' }, []],
])('searching a page for %s', (_, search, found) => {
  const rowcols = found.map(([rowIndex, colIndex]) => ({ rowIndex, colIndex }))
  const first = rowcols[0] ?? { rowIndex: -1, colIndex: -1 }
  expect(findColRowIndexes({ list, ...search })).toEqual({ ...first, rowcols, hasFound: found.length > 0 })
})

// Reading the missing `row` of `{}` throws at index 2. The match in row 1 is kept, but the equal
// row at index 4 is never reached.
test('an unreadable row ends the search, and earlier results stay', () => {
  const broken = [...list.slice(0, 2), {}, ...list] as typeof list
  const { rowcols } = findColRowIndexes({ list: broken, fieldKey: 'name', fieldValue: 'amount' })
  expect(rowcols).toEqual([{ rowIndex: 1, colIndex: 1 }])
})

test.each([
  ['center', 'center', 'center'],
  ['top-left', 'left', 'flex-start'],
  ['top-right', 'right', 'flex-end'],
  ['constructor', 'left', 'flex-start'],
  [undefined, 'left', 'flex-start'],
])('"%s" aligns a text %s and a box %s', (align, text, box) => {
  expect([getAlignment({ align, isText: true }), getAlignment({ align })]).toEqual([text, box])
})

// Pieces need exactly one colon, which drops `source:a:b` and `bold`. The later `fontSize` wins,
// 16 * 2 = 32, and 1.5 stays a text because it isn't a whole number.
test('a style text gives scaled sizes and plain texts', () => {
  const style = styleConfiguration(
    'fontSize:14,opacity:1.5,color:#1E2027,source:a:b,bold,fontSize:16',
    (size) => size * 2,
  )
  expect(style).toEqual({ fontSize: 32, opacity: '1.5', color: '#1E2027' })
})
