import type Big from 'big.js'
import { plainDigits } from '../text/plainDigits'
import { Decimal, digitsOf, parseDecimal } from '../values/decimal'
import { isEmpty } from '../values/validators'

declare const isRead: unique symbol

/**
 * An amount of money that was read. Only this can be added, compared and shown as money: a text or a mere number doesn't
 * compile there, so nothing can be taken for an amount that is none.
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
  /** All its decimals, or as many as are asked for; never an exponent. */
  toFixed(decimals?: number): string
  toNumber(): number
}>

const toAmount = (number: Big) => number as unknown as Amount

export const ZERO = toAmount(new Decimal(0))

/** The app and the bank write the currency on either side, sometimes in brackets, and before or after the sign. */
function withoutCurrency(text: string, currencies: readonly string[]) {
  const [sign = ''] = /^[+-]?\s*/.exec(text) ?? []
  const rest = text.slice(sign.length)
  for (const currency of currencies.flatMap((code) => (isEmpty(code) ? [] : [`(${code})`, code]))) {
    const [words, code] = [rest.toLowerCase(), currency.toLowerCase()]
    if (words.startsWith(code)) return sign + rest.slice(code.length).trim()
    if (words.endsWith(code)) return sign + rest.slice(0, -code.length).trim()
  }
  return text
}

/**
 * Reads an amount wherever one comes in: typed, pasted, from a page, an answer or a code. "Ks 1,500.00", "1,500.00 Ks",
 * "1.5E3", "၁၅၀၀" and 1500 are the same. Nothing unless all of it is one amount: "2 bags of rice" isn't 2.
 */
export function readAmount(value: unknown, currencies: readonly string[] = []): Amount | undefined {
  if (value instanceof Decimal) return toAmount(value)
  const number = parseDecimal(
    typeof value === 'string' ? withoutCurrency(plainDigits(value).trim(), currencies) : value,
  )
  return number && toAmount(number)
}

/** A fee or a discount: without one, it is 0. One that is there and can't be read is unknown, so it gives nothing. */
export const readCharge = (value: unknown, currencies?: readonly string[]) =>
  isEmpty(value) ? ZERO : readAmount(value, currencies)

/**
 * An amount as a field holds it: plain digits, as many as were given. A zero in front stays, as "050" may be on its way
 * from 1050 to 2050. Nothing for what is no amount yet, or below zero.
 */
export function heldAmount(text: string, currencies: readonly string[] = []): string | undefined {
  const digits = digitsOf(withoutCurrency(plainDigits(text).trim(), currencies))
  if (digits === undefined || digits.startsWith('-')) return undefined
  return /e/i.test(digits) ? parseDecimal(digits)?.toFixed() : digits
}

/** The same of what somebody types or pastes, where blanks may part the thousands. Anything else stays as it stands. */
export const typedAmount = (typed: string, currencies?: readonly string[]) =>
  heldAmount(typed.replace(/(\d)\s(?=\d{3}(?!\d))/g, '$1,'), currencies) ?? typed
