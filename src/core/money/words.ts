import { LOCALES, toWords } from 'to-words'
import { toDecimal, toFixedPoint } from './amounts'

const englishWords: readonly (readonly [number, string])[] = [
  [1_000_000_000, 'Billion'],
  [1_000_000, 'Million'],
  [1000, 'Thousand'],
  [100, 'Hundred'],
  [90, 'Ninety'],
  [80, 'Eighty'],
  [70, 'Seventy'],
  [60, 'Sixty'],
  [50, 'Fifty'],
  [40, 'Forty'],
  [30, 'Thirty'],
  [20, 'Twenty'],
  [19, 'Nineteen'],
  [18, 'Eighteen'],
  [17, 'Seventeen'],
  [16, 'Sixteen'],
  [15, 'Fifteen'],
  [14, 'Fourteen'],
  [13, 'Thirteen'],
  [12, 'Twelve'],
  [11, 'Eleven'],
  [10, 'Ten'],
  [9, 'Nine'],
  [8, 'Eight'],
  [7, 'Seven'],
  [6, 'Six'],
  [5, 'Five'],
  [4, 'Four'],
  [3, 'Three'],
  [2, 'Two'],
  [1, 'One'],
]

/** "" for an amount that can't be read and for a language without words. */
export function amountToWord(value: unknown, language: string, precision: number): string {
  const amount = toDecimal(value)
  if (!amount || language === 'sw') return ''
  const text = toFixedPoint(amount, precision)
  if (language === 'en') return toEnglishWithDecimal(text)
  const localeCode = findLocale(language)
  return localeCode ? toWords(text, { localeCode }).replaceAll('-', ' ') : ''
}

/** "fr" means "fr-FR" rather than the first French in the list; the bank says "mm" for Burmese. */
function findLocale(language: string): string | undefined {
  const code = language === 'mm' ? 'my' : language
  const known = Object.keys(LOCALES)
  return (
    known.find((locale) => locale === code || locale === `${code}-${code.toUpperCase()}`) ??
    known.find((locale) => locale.startsWith(`${code}-`))
  )
}

/** "12.05" gives "Twelve and Five cents"; a negative amount gives "", as the words have no minus. */
export function toEnglishWithDecimal(amount: string): string {
  const [whole = '', decimals = ''] = amount.split('.')
  if (whole.startsWith('-')) return ''
  const cents = intToEnglish(decimals)
  return intToEnglish(whole) + (cents && ` and ${cents} cents`)
}

export function intToEnglish(value: number | string): string {
  const number = Math.floor(Number(value))
  const entry = englishWords.find(([size]) => size <= number)
  if (!entry || number === Infinity) return ''
  const [size, word] = entry
  const first = number >= 100 ? `${intToEnglish(number / size)} ${word}` : word
  return `${first} ${intToEnglish(number % size)}`.trimEnd()
}
