import { describe, expect, test } from 'vitest'
import {
  addPages,
  formatBytes,
  formtedMobileNumber,
  getImageHeightFromRatio,
  hexToRgbA,
  maskString,
  titleCase,
  windowPercentage,
} from './text'

describe('maskString', () => {
  test.each([
    ['0925000001', {}, '*******001'],
    ['Ks 1,250.75', { lastCharacters: 0 }, 'Ks ********'],
    ['Ks 1,250.75', { lastCharacters: '4', maskChar: '$&' }, 'Ks $&$&$&$&0.75'],
    ['12', {}, '12'],
    ['0925000001', { enabled: false }, '0925000001'],
  ])('%j with %j', (text, options, masked) => {
    expect(maskString(text, { enabled: true, ...options })).toBe(masked)
  })
})

test.each([
  ['aye  CHAN mYINT ', 'Aye  Chan Myint '],
  ['', ''],
])('titleCase(%j)', (text, title) => {
  expect(titleCase(text)).toBe(title)
})

test.each<[string | number, string | number]>([
  [5551234567, '555 123 4567'],
  ['1-555-123-4567', '+1 555 123 4567'],
  ['1551234567', '155 123 4567'],
  ['09-250 001', '09-250 001'],
  ['95551234567', '95551234567'],
])('formtedMobileNumber(%j)', (value, text) => {
  expect(formtedMobileNumber(value)).toBe(text)
})

test.each([
  ['#FFF', 0.3, 'rgba(255,255,255,0.3)'],
  ['#1b2C03', 1, 'rgba(27,44,3,1)'],
  ['#12345', 1, '#12345'],
  ['red', 1, 'red'],
])('hexToRgbA(%j, %j)', (colour, alpha, text) => {
  expect(hexToRgbA(colour, alpha)).toBe(text)
})

test.each([
  [0, 2, '0 Bytes'],
  [-1, 2, '0 Bytes'],
  [1000, 2, '1000 Bytes'],
  [1024, 2, '1 KB'],
  [1536, 2, '1.5 KB'],
  [1536, -1, '2 KB'],
  [1024 ** 5, 2, '1 PB'],
])('formatBytes(%j, %j)', (bytes, decimals, text) => {
  expect(formatBytes(bytes, decimals)).toBe(text)
})

test('sizes that cannot be computed never reach the layout', () => {
  expect([windowPercentage(50, 375), windowPercentage(NaN, 375)]).toEqual([188, 375])
  expect([getImageHeightFromRatio(2, 375), getImageHeightFromRatio(0, 375)]).toEqual([187.5, 0])
})

test.each<[number | undefined, number | undefined, number[]]>([
  [25, 10, [1, 2, 3]],
  [0, 10, []],
  [25, 0, []],
  [25, undefined, []],
])('addPages(%j, %j)', (total, perPage, pages) => {
  expect(addPages(total, perPage)).toEqual(pages)
})
