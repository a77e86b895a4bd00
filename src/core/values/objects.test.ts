import { expect, test } from 'vitest'
import { deepFreeze } from './freeze'
import { parseFloatVal, parseIntVal } from './convert'
import { cloneObject, isObjectEmpty, merge, parseArray, setObject } from './objects'

test.each<[fallback: unknown, value: unknown, expected: unknown]>([
  [false, true, true],
  [true, false, false],
  ['default', ' ', 'default'],
  [5, 0, 0],
  [['a'], undefined, ['a']],
  [['a'], [], []],
  [{ size: 1, colour: 'red' }, { colour: 'blue' }, { size: 1, colour: 'blue' }],
  [{ size: 1 }, null, { size: 1 }],
  [{ size: 1 }, 'large', { size: 1 }],
  [['a'], 'large', ['a']],
])('over the default %j, %j gives %j', (fallback, value, expected) => {
  expect(setObject(fallback, value)).toEqual(expected)
})

test('a key from outside can not replace the prototype', () => {
  const outside: object = JSON.parse('{"__proto__": {"isAdmin": true}}')
  for (const record of [setObject({}, outside), cloneObject(outside)]) {
    expect(record).not.toHaveProperty('isAdmin')
    expect(Object.getPrototypeOf(record)).toBe(Object.prototype)
  }
})

test('a copy shares nothing with a frozen original', () => {
  const original = deepFreeze({ rows: [{ label: 'A', none: null }] })
  const copy = cloneObject(original)
  copy.rows[0]!.label = 'B'
  expect(original).toEqual({ rows: [{ label: 'A', none: null }] })
})

test('lists lose their empty items, a single value becomes a list', () => {
  expect(parseArray(['a', '', null, 0, ' '])).toEqual(['a', 0])
  expect(parseArray({ label: 'A' })).toEqual([{ label: 'A' }])
})

test("only values with entries aren't empty", () => {
  expect([undefined, null, 5, '', [], {}].every(isObjectEmpty)).toBe(true)
  expect(['a', [0], { a: undefined }].some(isObjectEmpty)).toBe(false)
})

test.each([
  ['1,234.5', 1, 1],
  [' -12.5 Ks', -12, -12.5],
  ['0x1F', 31, 0],
  [null, 0, 0],
  ['', NaN, NaN],
  [['7', '8'], 7, 7],
])('%j reads as the whole number %d and the number %d', (value, whole, number) => {
  expect(parseIntVal(value)).toBe(whole)
  expect(parseFloatVal(value)).toBe(number)
})

test('records are merged at every depth, where lists and plain values replace each other', () => {
  const one = { a: { b: 1, c: { d: 1 } }, list: [1, 2], e: { f: 1 } }
  expect(merge(one, undefined, { a: { c: { g: 2 } }, list: [3], e: 5 })).toEqual({
    a: { b: 1, c: { d: 1, g: 2 } },
    list: [3],
    e: 5,
  })
  expect(one.a.c).toEqual({ d: 1 })
})
