import type Big from 'big.js'
import { plainDigits } from '../text/plainDigits'
import { Decimal, digitsOf, parseDecimal } from '../values/decimal'
import { isEmpty } from '../values/validators'

declare const isRead: unique symbol

/**
 * An amount of money, made by `readAmount`. Only this type can be added, compared and shown as money, so that code that
 * uses an unread text or number as an amount doesn't compile.
 */
export type Amount = Readonly<{
  [isRead]: true
  plus(other: Amount): Amount
  minus(other: Amount): Amount
  times(factor: Big): Amount
  abs(): Amount
  eq(other: Amount | 0): boolean
  gt(other: Amount | 0): boolean
  gte(other: Amount | 0): boolean
  lt(other: Amount | 0): boolean
  lte(other: Amount | 0): boolean
  round(decimals: number, mode?: 0): Amount
  /** With all its decimals, or with `decimals`. Never with an exponent. */
  toFixed(decimals?: number): string
  toNumber(): number
}>

const toAmount = (number: Big) => number as unknown as Amount

export const ZERO = toAmount(new Decimal(0))

/** How a currency may be written. The point of "Ks.500" belongs to it, so that is 500, not 0.500. "$.50" is half a dollar. */
const formsOf = (code: string) =>
  isEmpty(code) ? [] : [`(${code})`, ...(/[\p{L}\p{M}]$/u.test(code) ? [`${code}.`] : []), code]

/** The app and the bank write the currency before or after the amount or its sign, sometimes in brackets. */
function withoutCurrency(text: string, currencies: readonly string[]) {
  const [sign = ''] = /^[+-]?\s*/.exec(text) ?? []
  const rest = text.slice(sign.length)
  // Forms read hundreds of plain numbers at once.
  if (/^[\d.,]*$/.test(rest)) return text
  for (const currency of currencies.flatMap(formsOf)) {
    const [words, code] = [rest.toLowerCase(), currency.toLowerCase()]
    if (words.startsWith(code)) return sign + rest.slice(code.length).trim()
    if (words.endsWith(code)) return sign + rest.slice(0, -code.length).trim()
  }
  return text
}

/**
 * Reads an amount from any source: the keyboard, the clipboard, a page, an answer or a QR code. "Ks 1,500.00",
 * "1,500.00 Ks", "1.5E3", "၁၅၀၀" and 1500 are the same. `undefined` if there is other text: "2 bags of rice" isn't 2.
 */
export function readAmount(value: unknown, currencies: readonly string[]): Amount | undefined {
  if (value instanceof Decimal) return toAmount(value)
  const number = parseDecimal(
    typeof value === 'string' ? withoutCurrency(plainDigits(value).trim(), currencies) : value,
  )
  return number && toAmount(number)
}

/** Reads a fee or a discount. A missing one is 0, one that can't be read is unknown: `undefined`. */
export const readCharge = (value: unknown, currencies: readonly string[]) =>
  isEmpty(value) ? ZERO : readAmount(value, currencies)

/**
 * An amount as a field holds it: plain digits, all that were given. Leading zeros stay, since the user may be changing
 * 1050 to 2050, with "050" in between. `undefined` for other text, and for negative amounts.
 */
export function heldAmount(text: string, currencies: readonly string[]): string | undefined {
  const digits = digitsOf(withoutCurrency(plainDigits(text).trim(), currencies))
  if (digits === undefined || digits.startsWith('-')) return undefined
  return /e/i.test(digits) ? parseDecimal(digits)?.toFixed() : digits
}

/** The same for typed or pasted text, which may have spaces between thousands. Other text stays as it is. */
export const typedAmount = (typed: string, currencies: readonly string[]) =>
  heldAmount(typed.replace(/(\d)\s(?=\d{3}(?!\d))/g, '$1,'), currencies) ?? typed
