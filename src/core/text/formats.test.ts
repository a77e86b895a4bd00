import { describe, expect, test } from 'vitest'
import {
  addPages,
  formatBytes,
  formatFileSize,
  formtedMobileNumber,
  getImageHeightFromRatio,
  maskString,
  titleCase,
  windowPercentage,
} from './formats'

describe('maskString', () => {
  test.each([
    ['0925000001', {}, '*******001'],
    ['Ks 1,250.75', { lastCharacters: 0 }, 'Ks ********'],
    ['Ks 1,250.75', { lastCharacters: '4', maskChar: '$&' }, 'Ks $&$&$&$&0.75'],
    ['12', {}, '12'],
    ['၀၉၂၅၀၀၀၀၀၁', {}, '*******၀၀၁'],
    ['0925000001', { enabled: false }, '0925000001'],
  ])('%j with %j', (text, options, masked) => {
    expect(maskString(text, { enabled: true, ...options })).toBe(masked)
  })
})

test.each<[string | number, string | number]>([
  [5551234567, '555 123 4567'],
  ['1-555-123-4567', '+1 555 123 4567'],
  ['1551234567', '155 123 4567'],
  ['09-250 001', '09-250 001'],
  ['95551234567', '95551234567'],
  [12345678.25, 12345678.25],
  ['12,345,678.90 Ks', '12,345,678.90 Ks'],
  ['-1234567890', '-1234567890'],
  ['YGN1234567890', 'YGN1234567890'],
])('formtedMobileNumber(%j)', (value, text) => {
  expect(formtedMobileNumber(value)).toBe(text)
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

test('the size of a photo has one decimal', () => {
  expect([500, 1536, 1024 ** 2].map(formatFileSize)).toEqual(['500.0 Bytes', '1.5 KB', '1.0 MB'])
})

test('sizes that cannot be computed never reach the layout', () => {
  expect([windowPercentage(50, 375), windowPercentage(NaN, 375)]).toEqual([188, 375])
  expect([getImageHeightFromRatio(2, 375), getImageHeightFromRatio(0, 375)]).toEqual([187.5, 0])
})

test('each word gets a capital, and the spaces between words stay', () => {
  expect([titleCase(), titleCase(' min  THU')]).toEqual(['', ' Min  Thu'])
})

test('the last page of a list may be incomplete, and a list without a page size has no pages', () => {
  expect([addPages(25, 10), addPages(0, 10), addPages(25, 0), addPages(25)]).toEqual([[1, 2, 3], [], [], []])
})
