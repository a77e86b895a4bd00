import { describe, expect, test } from 'vitest'
import {
  assertString,
  isEmpty,
  isURL,
  isValidAmount,
  isValidOperator,
  matches,
  validCharacter,
  validRegex,
  validRegexArray,
  validateGoogleAuthCode,
  validateMobileNumber,
  validatePassword,
} from './validators'

test.each([
  [undefined, true],
  [null, true],
  [' \n ', true],
  ['0', false],
  [0, false],
  [NaN, false],
  [[], false],
  [{}, false],
])('isEmpty(%j) is %s', (value, expected) => {
  expect(isEmpty(value)).toBe(expected)
})

test.each([
  ['a12', '[0-9]+', true],
  ['a12', '^[0-9]+$', false],
  ['a12', '[', false],
  ['a12', '', false],
  ['', '.*', false],
])('validRegex(%j, %j) is %s', (value, pattern, expected) => {
  expect(validRegex(value, pattern)).toBe(expected)
})

test.each([
  [
    'the message comes from the first failing rule',
    '12a4',
    [{ key: '^[0-9]+$', message: 'digits only' }, { key: '^.{4}$' }],
    false,
    'digits only',
  ],
  [
    'the message comes from the last rule if all pass',
    '1234',
    [{ key: '^[0-9]+$', message: 'digits only' }, { key: '^.{4}$' }],
    true,
    'bad',
  ],
  ['an unreadable pattern ends the check', '1234', [{ key: '4', message: 'four' }, { key: '(' }], false, ''],
  ['rules without a pattern test nothing', '1234', [{ key: '', message: 'never' }], false, ''],
  ['an empty value is not tested', '', [{ key: '.*', message: 'never' }], false, ''],
])('validRegexArray: %s', (_, value, rules, test, validationMessage) => {
  expect(validRegexArray(value, rules, 'bad')).toEqual({ test, validationMessage })
})

describe('isValidOperator', () => {
  test.each([
    ['AGENT', 'eq', 'CUSTOMER|AGENT', true],
    ['B', 'eq', 'A|BC', false],
    ['A B C', 'eq', 'X|B C', true],
    ['ABC', 'eq', 'X|B', false],
    [5, 'eq', '5', true],
    [undefined, 'eq', 'undefined', true],
    ['', 'eq', 'undefined', true],
    [undefined, 'eq', '', true],
    [undefined, 'ne', 'undefined', false],
    [undefined, 'ne', 'A', true],
    [['a', 'b'], 'eq', 'a,b', true],
    ['12', 'gt', '9', true],
    ['15,000.00', 'gt', '10000', true],
    ['12 Ks', 'le', '12', true],
    ['15,000 Ks', 'gt', '10000', true],
    ['Ks 15,000.00', 'gt', '10000', true],
    ['Ks.500', 'le', '10000', true],
    ['MB500', 'gt', '400', false],
    ['Ks.15,000', 'gt', 'MMK 10,000', true],
    ['၁,၅၀၀,၀၀၀ ကျပ်', 'ge', '1,500,000 Ks', true],
    ['1,2', 'lt', '2', true],
    ['12', 'lt', '12', false],
    ['', 'ge', '0', false],
    ['x', 'lt', '5', false],
    ['HKYC,LKYC', 'ctns', 'LKYC', true],
    [undefined, 'ctns', '', false],
    ['A', '', 'A', true],
    ['', '', '', false],
    [null, 'eq', null, false],
    [{ toString: 1 }, 'ctns', undefined, false],
  ])('%j %s %j is %s', (value, operator, target, expected) => {
    expect(isValidOperator(value, operator, target)).toBe(expected)
  })

  test.each([
    ['ge', '3', true],
    ['gt', '3', false],
    ['eq', '3', true],
    ['', '3', true],
    ['eq', '', false],
    ['ne', '3', false],
    ['ne', '0', true],
    ['eq', '0|3', true],
    ['ctns', 'b', true],
  ])('a length check of a list of three: %s %j is %s', (operator, target, expected) => {
    expect(isValidOperator(['a', 'b', 'c'], operator, target, { isLengthCheck: true })).toBe(expected)
  })

  test.each([
    [[], 'ne', '0', false],
    [[5000], 'gt', '1', false],
    [['3'], 'eq', '3', false],
    ['5000', 'gt', '1', true],
  ])('with a length check, the entries of %j are not compared: %s %j is %s', (value, operator, target, expected) => {
    expect(isValidOperator(value, operator, target, { isLengthCheck: true })).toBe(expected)
  })

  test('an empty operator counts as "eq" only with that option', () => {
    expect(isValidOperator('A', '', 'A|B')).toBe(false)
    expect(isValidOperator('A', '', 'A|B', { isEmptyOperatorAsEquals: true })).toBe(true)
  })
})

test.each([
  ['12.', '12.'],
  ['0.12345678', '0.12345678'],
  ['0.123456789', null],
  ['.5', null],
  ['1,000', null],
  ['-1', null],
  ['1'.repeat(18), '1'.repeat(18)],
  ['1'.repeat(19), null],
  [`${'1'.repeat(10)}.${'1'.repeat(8)}`, `${'1'.repeat(10)}.${'1'.repeat(8)}`],
  ['', ''],
  [12, null],
])('isValidAmount(%j) is %j', (amount, expected) => {
  expect(isValidAmount(amount)).toBe(expected)
})

test('a missing text counts as an address, but not as letters', () => {
  expect([undefined, 'see http://bank.example', 'https:// ', 'bank.example'].map(isURL)).toEqual([
    true,
    true,
    false,
    false,
  ])
  expect([undefined, 'Aye Chan', 'Aye1'].map(validCharacter)).toEqual([false, true, false])
})

test.each([
  ['a password', validatePassword, ['Aa1#', '-1aA'], ['Aa1', 'aa1#', 'AA1#', 'Aa#', '']],
  ['a mobile number', validateMobileNumber, ['', undefined, '0925000001'], ['09250000001', '+95925']],
  ['a code', validateGoogleAuthCode, ['', '123456'], ['1234567', '12a', undefined]],
])('%s is checked', (_, check, good, bad) => {
  expect([good.map(check), bad.map(check)]).toEqual([good.map(() => true), bad.map(() => false)])
})

test('a pattern matches only texts, and an invalid pattern matches nothing', () => {
  expect([matches('Aye', 'AY', 'i'), matches('Aye', /ay/), matches(12, /1/), matches('a', '(')]).toEqual([
    true,
    false,
    false,
    false,
  ])
  expect(() => assertString(12)).toThrow(new TypeError('Expected string but received number.'))
})
