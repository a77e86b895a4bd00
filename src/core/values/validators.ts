import { Operator } from '../constants'
import { currencyNames } from '../text/currencyNames'
import { plainDigits } from '../text/plainDigits'
import { asText, type ConfiguredText, parseFloatVal } from './convert'
import { parseDecimal } from './decimal'

/** Missing, or a blank text. 0, false, empty lists and empty records are values. */
export const isEmpty = (value: unknown): value is '' | null | undefined =>
  typeof value === 'string' ? value.trim() === '' : value === null || value === undefined

/** Patterns come from the bank. `undefined` for an invalid one. */
function compile(pattern: string) {
  try {
    return new RegExp(pattern)
  } catch {
    return undefined
  }
}

export const validRegex = (value: ConfiguredText, pattern: string | null | undefined) =>
  !isEmpty(value) && !isEmpty(pattern) && (compile(pattern)?.test(asText(value)) ?? false)

type PatternRule = Readonly<{ key?: string | null; message?: string | null }> | null

/** The result and message of the first rule that fails, or of the last one. */
export function validRegexArray(
  value: ConfiguredText,
  rules: readonly PatternRule[] | null | undefined,
  defaultMessage = '',
) {
  const untested = { test: false, validationMessage: '' }
  let result = untested
  if (isEmpty(value)) return untested
  for (const rule of Array.isArray(rules) ? (rules as readonly PatternRule[]) : []) {
    const { key, message } = rule ?? {}
    if (isEmpty(key)) continue
    const pattern = compile(key)
    if (!pattern) return untested
    result = { test: pattern.test(asText(value)), validationMessage: isEmpty(message) ? defaultMessage : message }
    if (!result.test) break
  }
  return result
}

type Comparison = (left: number, right: number) => boolean

const currencies = new RegExp(currencyNames, 'gi')

/** The number at the start of the text. Reads "15,000 Ks" and "Ks 15,000" as 15000, where `parseFloat` stops too early. */
function numberOf(text: string) {
  const number = plainDigits(text).replace(currencies, '')
  return parseDecimal(number)?.toNumber() ?? parseFloatVal(number.replace(/(?<=\d),(?=\d{3})/g, ''))
}

/** Whether a condition of the bank's configuration is met. With `isLengthCheck`, it is about the length of a list. */
export function isValidOperator(
  value: unknown,
  operator: string | null | undefined,
  target: unknown,
  { isEmptyOperatorAsEquals = false, isLengthCheck = false } = {},
): boolean {
  if (isLengthCheck && Array.isArray(value) && !isEmpty(target) && operator !== Operator.contains) {
    return isValidOperator(value.length, operator, target, { isEmptyOperatorAsEquals })
  }
  const isAbsent = value === undefined || value === null
  const text = isAbsent ? (target === 'undefined' ? target : '') : asText(value)
  const wanted = asText(target)
  const byNumber = (compare: Comparison) => compare(numberOf(text), numberOf(wanted))

  switch (isEmptyOperatorAsEquals && isEmpty(operator) ? Operator.equalsTo : operator) {
    case Operator.equalsTo:
      if (wanted.includes('|') && !isEmpty(value)) {
        return wanted.split('|').some((one) => one === text || (one.includes(' ') && text.includes(one)))
      }
      return text === wanted || (isEmpty(value) && target === 'undefined')
    case Operator.notEqualsTo:
      return text !== wanted
    case Operator.greaterThan:
      return byNumber((left, right) => left > right)
    case Operator.lessThan:
      return byNumber((left, right) => left < right)
    case Operator.greaterThanEqualsTo:
      return byNumber((left, right) => left >= right)
    case Operator.lessThanEqualsTo:
      return byNumber((left, right) => left <= right)
    case Operator.contains:
      return !isAbsent && text.includes(wanted)
    default:
      return !isAbsent && !isEmpty(text) && text === wanted
  }
}

/** The text itself if it is an amount of at most 18 digits, 8 of them decimals; `null` if it isn't. */
export function isValidAmount(amount: unknown): string | null {
  if (isEmpty(amount)) return ''
  if (typeof amount !== 'string' || amount.length > (amount.includes('.') ? 19 : 18)) return null
  return /^\d+(\.\d{0,8})?$/.test(amount) ? amount : null
}

/** A missing text counts as an address. */
export const isURL = (text: unknown) => isEmpty(text) || /https?:\/\/\S/.test(asText(text))

export const validCharacter = (text: unknown) => typeof text === 'string' && /^[A-Za-z\s]+$/.test(text)

export const validateNumeric = (text: unknown) => typeof text === 'string' && /^\d+$/.test(text)

/** @public */
export function assertString(value: unknown): asserts value is string {
  const kind = value === null ? 'null' : typeof value
  if (kind !== 'string') throw new TypeError(`Expected string but received ${kind}.`)
}

/** @public */
export function matches(text: unknown, pattern: RegExp | string, flags?: string) {
  try {
    assertString(text)
    return new RegExp(pattern, flags).test(text)
  } catch {
    return false
  }
}

/** @public */
export const validatePassword = (text: unknown) =>
  [/[A-Z]/, /[a-z]/, /\d/, /[#?!@$%^&*-]/].every((pattern) => matches(text, pattern))

/** @public */
export const validateMobileNumber = (text: unknown = '') => matches(text, /^\d{0,10}$/)

/** @public */
export const validateGoogleAuthCode = (text: unknown) => matches(text, /^\d{0,6}$/)
