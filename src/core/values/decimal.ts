import Big from 'big.js'
import { plainDigits } from '../text/plainDigits'

/** A constructor of our own, so that money never depends on settings that other code changes on the shared one. */
export const Decimal = Big()
Decimal.RM = Decimal.roundHalfUp // halves go away from zero

/** The last comma needs three digits after it: "150,50" is a typing error, or another country's 150.50. */
const wholeNumber = /^([+-]?)\s*(\d+(?:(?:,\d{2,3})*,\d{3})?(?:\.\d*)?|\.\d+)(e[+-]?\d+)?$/i

/** The digits of a text that contains one number and nothing else: "1,500.00" gives "1500.00". */
export function digitsOf(text: string): string | undefined {
  const [, sign, digits, exponent = ''] = wholeNumber.exec(plainDigits(text).trim()) ?? []
  if (digits === undefined) return undefined
  const number = (sign === '-' ? '-' : '') + digits.replaceAll(',', '') + exponent
  return Number.isFinite(Number(number)) ? number : undefined
}

/** For counts, rates and distances. Money has its own type: see `readAmount`. */
export function parseDecimal(value: unknown): Big | undefined {
  if (typeof value !== 'number' && typeof value !== 'string') return undefined
  const digits = digitsOf(String(value))
  // "1e-999999999" counts as zero: written out, its zeros would fill the memory.
  return digits === undefined ? undefined : new Decimal(Number(digits) === 0 ? 0 : digits)
}

/** A number, or an amount of money. */
type Rounds = Readonly<{ round(decimals: number): Readonly<{ toFixed(decimals: number): string }> }>

/** Exactly `precision` decimals, without grouping. A precision that can't be used counts as 2. */
export function toFixedPoint(number: Rounds, precision: number): string {
  const decimals = Number.isInteger(precision) && precision >= 0 && precision <= 20 ? precision : 2
  return number.round(decimals).toFixed(decimals) // rounded first: toFixed alone writes "-0.00"
}
