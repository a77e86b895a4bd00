import { parseIntVal } from '../values/convert'
import { currencyNames } from './currencyNames'
import { plainDigits } from './plainDigits'

const lengths = [6, 8]

/** Amounts with their currency before or after them. In "483920. Ks 500", a sentence ends before the currency. */
const amounts = new RegExp(
  String.raw`${currencyNames}\s?\d[\d,.]*|\d(?:[\d,.]*\d)?\s?${currencyNames}(?![\s.]?\d)`,
  'gi',
)

/**
 * The OTP in a text message; of several, the last one. Digits of a longer number, an amount, a date or a phone number
 * don't count.
 */
export function findSmsCode(message: string, maxLength: unknown): string | undefined {
  const length = lengths.find((one) => one === parseIntVal(maxLength)) ?? 4
  const text = plainDigits(message).replace(amounts, ' ')
  return text.match(new RegExp(`(?<!\\d[.,/-]?)\\d{${length}}(?![.,/-]?\\d)`, 'g'))?.at(-1)
}
