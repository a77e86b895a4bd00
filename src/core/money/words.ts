import { readOwn } from '../values/objects'
import { toFixedPoint } from '../values/decimal'
import type { Amount } from './amount'
import { numberWords } from './numberWords'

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

type Convert = (amount: string) => string

/** Of the languages that were loaded since the start. */
const loaded = new Map<string, Convert>()

/** Loads the number words of a language. Call it before `amountToWord`. */
export async function loadWords(language: string) {
  const load = readOwn(numberWords, language === 'mm' ? 'my' : language) as (typeof numberWords)['my'] | undefined
  if (!load || loaded.has(language)) return
  const { ToWords } = await load()
  const words = new ToWords()
  loaded.set(language, (amount) => words.convert(amount).replaceAll('-', ' '))
}

/** "" if the words of the language aren't loaded, or don't exist. */
export function amountToWord(amount: Amount, language: string, precision: number): string {
  const text = toFixedPoint(amount, precision)
  return language === 'en' ? toEnglishWithDecimal(text) : (loaded.get(language)?.(text) ?? '')
}

/** "12.05" gives "Twelve and Five cents"; a negative amount gives "", since there is no word for the minus. */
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
