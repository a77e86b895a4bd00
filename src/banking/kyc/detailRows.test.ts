/*
 * Each case sends one field definition through `parseResponse` and `createForm` before
 * `detailRows` reads it, so the rows are checked against fields as a form really holds them.
 */
import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { parseResponse } from '@/forms/page/parseResponse'
import { detailRows } from './detailRows'

const choices = {
  options: [
    { value: 'A', label: 'Apple' },
    { value: 'B', label: 'Banana' },
  ],
}

// Two values have no label or day to show. "C" isn't among the choices, so the row keeps the value
// itself. "INVALID DATE" becomes empty text in `dayText`, whatever its case, and then the dash.
test.each([
  ['text', 'Aye Chan', {}, { value: 'Aye Chan' }],
  ['text', '', {}, { value: '-' }],
  ['text', '258025', { type: 'password' }, { value: '••••••' }],
  ['datepicker', '1995-05-07', {}, { value: '07.May.1995' }],
  ['datepicker', 'INVALID DATE', {}, { value: '-' }],
  ['select', 'B', choices, { value: 'Banana' }],
  ['select', 'C', { ...choices, externalURL: { URL: 'of the bank' } }, { value: 'C' }],
  ['radio', 'A', choices, { value: 'Apple' }],
  ['checkbox', ['A', 'B'], choices, { value: 'Apple, Banana' }],
  ['file', 'card.jpg', {}, { value: '', file: 'card.jpg' }],
  ['file', '', {}, { value: '-' }],
  ['label', undefined, {}, { value: '-' }],
])('a field of the type %s with the value %j is a row', (input_type, defaultValue, more, shown) => {
  const page = parseResponse([
    { row: [{ input_type, options: { name: 'X', label: '<b>X</b>', defaultValue, ...more } }] },
  ])
  const [row, ...others] = detailRows(createForm(page).rows.flatMap(({ row: fields }) => fields))
  expect(others).toEqual([])
  // `toEqual` also fails if a row without a file gets a `file`.
  expect(row).toEqual({ name: 'X', label: 'X', isHighLight: false, ...shown })
})
