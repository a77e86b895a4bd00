import { plainDigits } from '@/core/text/plainDigits'
import { readText } from '@/core/values/readers'
import { getCurrencyCode } from '@/store/bindings'

/** The country's own currency, as number and as letters. */
const OWN_CURRENCY = ['104', 'MMK']

/** Whether this is the code of another currency. Values that aren't currency codes don't count. */
export function isForeignCurrency(currency: unknown) {
  const code = plainDigits(readText(currency) ?? '')
    .trim()
    .toUpperCase()
  return /^(\d{3}|[A-Z]{3})$/.test(code) && ![...OWN_CURRENCY, getCurrencyCode().toUpperCase()].includes(code)
}

/** The members of such an answer that name its currency. The national scheme calls it 53, or "Transaction Currency". */
const CURRENCY = /^((transaction[ _]?)?currency([ _]?code)?|(mmqrid)?53)$/i

/** Whether the bank's answer about a QR code has another currency. */
export const hasForeignCurrency = (record: Readonly<Record<string, unknown>>) =>
  Object.entries(record).some(([name, value]) => CURRENCY.test(name) && isForeignCurrency(value))
