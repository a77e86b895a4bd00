import Big from 'big.js'
import { plainDigits } from '../text/plainDigits'
import { isEmpty } from '../values/validators'

/** A constructor of our own: settings that others change on the shared one never reach money. */
const Decimal = Big()
Decimal.RM = Decimal.roundHalfUp // halves go away from zero

declare const isRead: unique symbol

/**
 * An amount of money that was read. Only this can be added, compared and shown as money: a text or a mere number doesn't
 * compile there, so nothing can be taken for an amount that is none.
 */
export type Amount = Readonly<{
  [isRead]: true
  plus(other: Amount): Amount
  minus(other: Amount): Amount
  times(factor: Amount): Amount
  abs(): Amount
  eq(other: Amount | 0): boolean
  gt(other: Amount | 0): boolean
  gte(other: Amount | 0): boolean
  lt(other: Amount | 0): boolean
  lte(other: Amount | 0): boolean
  round(decimals: number): Amount
  /** All its decimals, or as many as are asked for; never an exponent. */
  toFixed(decimals?: number): string
  toNumber(): number
}>

const toAmount = (number: number | string) => new Decimal(number) as unknown as Amount

export const ZERO = toAmount(0)

/** Commas stand before three digits: "150,50" is a slip, or another country's way to write 150.50. */
const wholeAmount = /^([+-]?)\s*(\d+(?:(?:,\d{2,3})*,\d{3})?(?:\.\d*)?|\.\d+)(e[+-]?\d+)?$/i

/** The app and the bank write the currency on either side, and sometimes in brackets. */
function withoutCurrency(text: string, currencies: readonly string[]) {
  for (const currency of currencies.flatMap((code) => (code === '' ? [] : [`(${code})`, code]))) {
    if (text.startsWith(currency)) return text.slice(currency.length).trim()
    if (text.endsWith(currency)) return text.slice(0, -currency.length).trim()
  }
  return text
}

/**
 * Reads an amount wherever one comes in: typed, pasted, from a page, an answer or a code. "Ks 1,500.00", "1,500.00 Ks",
 * "1.5E3", "၁၅၀၀" and 1500 are the same. Nothing unless all of it is one amount: "2 bags of rice" isn't 2.
 */
export function readAmount(value: unknown, currencies: readonly string[] = []): Amount | undefined {
  if (value instanceof Decimal) return value as unknown as Amount
  if (typeof value !== 'number' && typeof value !== 'string') return undefined
  const text = withoutCurrency(plainDigits(String(value)).trim(), currencies)
  const [, sign, digits, exponent = ''] = wholeAmount.exec(text) ?? []
  if (digits === undefined) return undefined
  const number = (sign === '-' ? '-' : '') + digits.replaceAll(',', '') + exponent
  if (!Number.isFinite(Number(number))) return undefined
  // "1e-999999999" counts as zero: written out, its zeros would fill the memory.
  return toAmount(Number(number) === 0 ? 0 : number)
}

/** A fee or a discount: without one, it is 0. One that is there and can't be read is unknown, so it gives nothing. */
export const readCharge = (value: unknown, currencies?: readonly string[]) =>
  isEmpty(value) ? ZERO : readAmount(value, currencies)
