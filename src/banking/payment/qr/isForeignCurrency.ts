import { plainDigits } from '@/core/text/plainDigits'
import { readText } from '@/core/values/readers'
import { getCurrencyCode } from '@/store/bindings'

/** The country's own money, by the standard's number and letters. */
const OWN_CURRENCY = ['104', 'MMK']

/** Whether a code's amount is in another currency. Words that the currency standard doesn't have say nothing. */
export function isForeignCurrency(currency: unknown) {
  const code = plainDigits(readText(currency) ?? '')
    .trim()
    .toUpperCase()
  return /^(\d{3}|[A-Z]{3})$/.test(code) && ![...OWN_CURRENCY, getCurrencyCode().toUpperCase()].includes(code)
}

/** The same for the bank's answer about a code, whatever it calls the currency. */
export const hasForeignCurrency = (record: Readonly<Record<string, unknown>>) =>
  Object.entries(record).some(([name, value]) => /currency/i.test(name) && isForeignCurrency(value))
