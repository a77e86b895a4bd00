import { asText } from '@/core/values/convert'
import { addCommas } from '@/core/money/amounts'
import { withoutTurns } from '@/core/text/oneLine'
import { plainDigits } from '@/core/text/plainDigits'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { getPrecision, heldAmount, readAmount } from '@/store/bindings'
import { holdsDigits, repeatsPrefix } from '../phoneNumber'
import { isMobile, partBehind } from '../subscriberNumber'
import { requestKey } from '../requestKey'
import { lengthLimit } from '../textLength'
import type { FieldOptions } from '../options'
import { checkComparison, checkPattern, invalidText, isBlank } from './checks'
import type { FindOptions, InputRow } from './row'

/** Checks the limits of an amount, also for an empty field. */
function checkAmount(options: FieldOptions) {
  const { updatedValue, minMaxBindFrom, minLength, maxLength } = options
  if (!minMaxBindFrom) return undefined
  const amount = readAmount(updatedValue ?? 0)
  // "150,50" can't be compared with the limits.
  if (!amount && !isEmpty(updatedValue)) return invalidText(options)
  const [min, max] = [readAmount(minLength), readAmount(maxLength)]
  const isTooSmall = min && !amount?.gte(min)
  const isTooLarge = max && !amount?.lte(max)
  if (!isTooSmall && !isTooLarge) return undefined
  const write = (limit = '') => addCommas(heldAmount(limit) ?? limit)
  const [minValue, maxValue] = [write(minLength), write(maxLength)]
  if (min && max) return text('validation.inputValueBetween', { minValue, maxValue })
  return max
    ? text('validation.inputMaxValue', { value: maxValue })
    : text('validation.inputMinValue', { value: minValue })
}

function checkLength({ updatedValue, minMaxBindFrom, minLength, maxLength, name }: FieldOptions) {
  const [min, max] = [Number(minLength), Number(maxLength)]
  const { length } = asText(updatedValue)
  if (minMaxBindFrom || !minLength || !maxLength || !(length < min || length > max)) return undefined
  if (isMobile(name)) return text('validation.mobileNoLengthValidation')
  if (min === max) return text('validation.maxLength', { maxLength: addCommas(maxLength) })
  return [text('common.pleaseEnter'), text('common.between'), minLength, text('common.to'), max].join(' ')
}

/**
 * Whether the number in the field `amount` can't be read, or has more decimals than the currency, apart from ".00". The bank
 * could take "150,50" for 15,050, and "1.500" for 1,500. A word such as "FULL" is left to the page, and so are the decimals
 * if it has a pattern: the amount may be in another currency.
 */
function isOddAmount(value: string, { name = '', convertingValue, regex }: FieldOptions) {
  if (requestKey(name) !== 'amount' || convertingValue !== undefined || !/\d/.test(value)) return false
  const [whole, decimals = ''] = heldAmount(value)?.split('.') ?? []
  return whole === undefined || (regex === undefined && decimals.replace(/^00?$/, '').length > getPrecision())
}

/**
 * Rules for typed texts. The keyboard accepts each key, and the error is shown afterwards. Values of the page may
 * be longer.
 */
function checkTyped(options: FieldOptions) {
  const value = asText(options.updatedValue)
  const limit = lengthLimit(options)
  if (!options.isEntered) return undefined
  if (isOddAmount(value, options) || repeatsPrefix(value, options)) return invalidText(options)
  if (limit === undefined || !(value.length > limit)) return undefined
  return text('validation.tooLong', { maxLength: addCommas(String(limit)) })
}

/** The rules of a typed text, except for "This field is required". */
function validateTextbox(options: FieldOptions, find: FindOptions) {
  const { updatedValue, isValidate, existValidationMsg } = options
  const amountError = checkAmount(options)
  if (amountError !== undefined) return amountError
  if (!isEmpty(updatedValue)) {
    const error = checkLength(options) ?? checkTyped(options) ?? checkPattern(options) ?? checkComparison(options, find)
    if (error !== undefined) return error
  }
  return isValidate === false ? existValidationMsg : undefined
}

/** The value of a text field is a text. A list of names becomes "A + B". */
const textOf = (value: unknown) =>
  Array.isArray(value) ? value.map((item) => asText(item ?? '')).join(' + ') : wordsOf(value)

export const isAmount = (name = '') => name.toLowerCase().includes('amount')

/** The options of the page can also show this: limits, or a conversion. */
export const isMoney = ({ name, minMaxBindFrom, convertingValue }: FieldOptions) =>
  isAmount(name) || minMaxBindFrom === true || convertingValue !== undefined

/**
 * Removes commas and currency from an amount, a prefix that already stands before the number, and invisible characters
 * that would make an input show other digits than it sends.
 */
function plainText(value: unknown, options: FieldOptions) {
  const { name = '', allowInputCase, prefixConfig = {} } = options
  const given = (holdsDigits(options) ? plainDigits : withoutTurns)(textOf(value))
  const plain = (isAmount(name) && heldAmount(given)) || given
  const letterCase = allowInputCase?.toLowerCase()
  const cased =
    letterCase === 'uppercase' ? plain.toUpperCase() : letterCase === 'lowercase' ? plain.toLowerCase() : plain
  const showsPrefix = prefixConfig.enabled && prefixConfig.bindInRequest && prefixConfig.key !== undefined
  return (showsPrefix && partBehind(cased, options)) || cased
}

const isTypedInto = ({ type, isDisabled }: FieldOptions) => !isDisabled && type !== 'hidden'

/** Where the user can't type, the bank gets its own value back unchanged, such as a number. */
function normalizeText(value: unknown, options: FieldOptions) {
  const plain = plainText(value, options)
  const isOwn = typeof value !== 'object' && !isTypedInto(options) && plain === String(value)
  return isOwn ? value : plain
}

export const textInput: InputRow = {
  configure: (options) => ({ ...options, multiline: false }),
  normalize: normalizeText,
  isMissing: isBlank,
  check: validateTextbox,
  isTyped: true,
}

export const longTextInput: InputRow = {
  ...textInput,
  configure: (options) => ({ ...options, multiline: true }),
}

export const captchaInput: InputRow = {
  ...textInput,
  check: (options, find) => (options.captchaMatch === false ? invalidText(options) : validateTextbox(options, find)),
}

export const conversionInput: InputRow = {
  ...textInput,
  check: (options, find) =>
    validateTextbox(options, find) ?? (isEmpty(options.convertedValue) ? text('validation.fieldRequired') : undefined),
}

/** An OTP from a message, or a PIN. Its pattern counts only if it is required. */
export const codeInput: InputRow = {
  normalize: normalizeText,
  isMissing: isBlank,
  check(options, find) {
    // Without the error, the page would be sent without the digits that the user sees there.
    if (options.isUnfinished) return invalidText(options)
    const error = options.required ? checkPattern(options) : undefined
    return error ?? (isBlank(options) ? undefined : checkComparison(options, find))
  },
  isTyped: true,
}
