/*
 * Checks the headings and cells that `recordLines` makes of a list's records. `linesOf` wraps the
 * options in a page with a single field and parses it first, so the tests cover the configuration
 * as it looks after `parseResponse`, not only as it is written here.
 */
import { expect, test } from 'vitest'
import { parseResponse } from '../page/parseResponse'
import { recordLines } from './recordLines'

/**
 * `given` comes last, so it can replace any of the defaults. The cell tests pass "1" as `at` to
 * get a short, recognisable end for "Aye Chan 1".
 */
const ticket = (at: string, given: object = {}) => ({ at, name: 'Aye Chan', paid: '18500.1', way: 'DR', ...given })

/** The lines that the bank's page draws for the records. */
function linesOf(records: unknown, options: object) {
  // The empty list stands before the spread, so tests of headings get lines without cells and
  // others can bring their own.
  const field = { input_type: 'listwidgetType2', options: { field_list: [], ...options } }
  const page = parseResponse({ page_field_configuration: [{ id: 1, row: [field] }] })
  return recordLines(records, page.page_field_configuration[0]!.row[0]!.options)
}

test('a group has its heading above its first record, whatever was drawn before', () => {
  const groupBy = { enabled: true, responseParam: 'at', type: 'Date', formatDate: 'DD MMM YYYY' }
  const records = ['2026-03-02 08:00:00', '2026-03-02 07:00:00', '', '2026-03-02', 'soon', 'soon'].map((at) =>
    ticket(at),
  )
  // Each heading is compared only with that of the record directly above. The fourth record is of
  // the same day as the first two, but follows one without a date, so its heading is repeated.
  // "soon" can't be read as a date and is its own heading.
  const named = ['02 Mar 2026', undefined, undefined, '02 Mar 2026', 'soon', undefined]
  expect(linesOf(records, { groupBy }).map(({ group }) => group)).toEqual(named)
  expect(linesOf(records, { groupBy: { ...groupBy, enabled: false } }).some(({ group }) => group)).toBe(false)
  // Records that aren't an array give no lines instead of an error.
  expect(linesOf({ no: 'list' }, { groupBy })).toEqual([])
})

// The languages may stand in the value itself or under `locale`; both shapes have to give one
// text.
test("the heading of a group is in the user's language", () => {
  const records = [{ kind: { locale: { en: 'Food' } } }, { kind: { en: 'Travel' } }]
  const groups = linesOf(records, { groupBy: { enabled: true, responseParam: 'kind' } }).map(({ group }) => group)
  expect(groups).toEqual(['Food', 'Travel'])
})

const mapping = [{ key: 'DR', label: 'name|at', icon: 'ic_summary', color: '#c00000' }]
const showCRDR = { enabled: true, parameter: 'way', mapping: [{ key: 'DR', icon: '-', color: '#c00000' }] }

// An icon font needs a colour in its mapping to be drawn, but an SVG doesn't. Without a matching
// entry or a known type, the kind is "none".
test.each([
  [
    { type: 'Type_String', value: 'name|none|at', label: 'For' },
    { kind: 'words', label: 'For', value: 'Aye Chan 1' },
  ],
  [
    { type: 'Type_String', value: 'way', mapping },
    { kind: 'words', value: 'Aye Chan 1' },
  ],
  [
    { type: 'Type_Amount', value: 'paid', showCRDR },
    { kind: 'amount', value: '18,500.10', color: '#c00000' },
  ],
  [
    { type: 'Type_Amount', value: 'none', color: 'red' },
    { kind: 'amount', value: '0.00', color: 'red' },
  ],
  [
    { type: 'Type_Icon', value: 'way', mapping },
    { kind: 'icon', icon: 'ic_summary', color: '#c00000' },
  ],
  [{ type: 'Type_Icon', value: 'way', mapping: [{ key: 'DR', icon: 'ic_summary' }] }, { kind: 'none' }],
  [{ type: 'Type_SVG', value: 'way', mapping: [{ key: 'DR', icon: 'ic_summary' }] }, { kind: 'icon' }],
  [{ type: 'Type_SVG', value: 'name', mapping }, { kind: 'none' }],
  [{ value: 'name' }, { kind: 'none' }],
])('a cell with %j is %j', (cell, expected) => {
  // Only the listed members are compared, as each cell also carries its configuration, label and
  // value.
  expect(linesOf([ticket('1')], { field_list: [cell] })[0]?.cells[0]).toMatchObject(expected)
})

test('a sign stands before or behind its amount, and only for exactly its value', () => {
  const cell = (iconPosition: string, key: unknown) => ({
    type: 'Type_Amount',
    value: 'paid',
    showCRDR: { ...showCRDR, mapping: [{ key, icon: '-', iconPosition }] },
  })
  // Only "postfix" puts the sign behind the amount. The third key is 1, which isn't the "DR" in
  // `way`, so that cell has no mark.
  const field_list = [cell('prefix', 'DR'), cell('postfix', 'DR'), cell('prefix', 1)]
  const [line] = linesOf([ticket('1')], { field_list })
  expect(line?.cells.map(({ mark }) => mark)).toEqual([
    { text: '-', isBehind: false },
    { text: '-', isBehind: true },
    undefined,
  ])
})
