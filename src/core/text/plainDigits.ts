const ZERO = '၀'.charCodeAt(0)

/**
 * Digits, the letter "ဝ" and separators. Before a vowel sign, or a letter that closes the syllable, "ဝ" belongs to a
 * word.
 */
const numbers = /[\dဝ][\dဝ\s,.+()\p{Pd}]*(?!\p{M}|\p{L}်)/gu

/** Many users type the letter "ဝ" in place of the digit "၀", since both look the same. */
const withZeros = (text: string) =>
  text.includes('ဝ')
    ? text.replace(numbers, (number) => (/\d/.test(number) ? number.replaceAll('ဝ', '0') : number))
    : text

/** Writes Burmese digits as "0" to "9". Removes invisible characters, which phones add to a copied number. */
export const plainDigits = (text: string) =>
  withZeros(text.replace(/\p{Cf}/gu, '').replace(/[၀-၉]/g, (digit) => String(digit.charCodeAt(0) - ZERO)))
