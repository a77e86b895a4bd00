/*
 * Checks how values become parts of a request: a query, a path segment or an upload form. Special
 * characters must not change the structure of the path, and missing values are left out.
 */
import { expect, test } from 'vitest'
import { segment, toForm, withQuery } from './call'

// Blank text counts as missing, but 0 is a value and stays. Names are encoded like values.
test.each([
  [{ a: '1', b: ' ', c: 2, d: undefined, e: null, f: 0 }, 'list?a=1&c=2&f=0'],
  [{ note: 'tea & cake?', 'a/b': 'x=1#2' }, 'list?note=tea%20%26%20cake%3F&a%2Fb=x%3D1%232'],
  [{}, 'list'],
])('%j is a query', (record, expected) => {
  expect(withQuery('list', record)).toBe(expected)
})

test('a path may have a query already', () => {
  expect(withQuery('list?page=0', { a: 1 })).toBe('list?page=0&a=1')
})

test.each([
  ['aye.chan+1@example.com', 'aye.chan+1@example.com'],
  ['../admin?x=1#y', '..%2Fadmin%3Fx%3D1%23y'],
  [12, '12'],
])('%s is one segment', (value, expected) => {
  expect(segment(value)).toBe(expected)
})

// Only undefined and null are left out, so the count 0 arrives as the text "0".
test('a form has a part for each value, and the content of picked files', async () => {
  const photo = { uri: 'data:image/png;base64,AQID', name: 'me.png', type: 'image/png' }
  const form = await toForm({ keyType: 'kyc', count: 0, none: undefined, photo })
  expect([...form.keys()]).toEqual(['keyType', 'count', 'photo'])
  expect(form.get('count')).toBe('0')
  const part = form.get('photo') as File
  expect([part.name, part.type, await part.bytes()]).toEqual(['me.png', 'image/png', Uint8Array.of(1, 2, 3)])
})
