const ZERO = '၀'.charCodeAt(0)

/**
 * Digits, the letter "ဝ" and what people put between digits. Before a vowel sign, or a letter that closes the syllable,
 * "ဝ" begins a word.
 */
const numbers = /[\dဝ][\dဝ\s,.+()\p{Pd}]*(?!\p{M}|\p{L}်)/gu

/** On Burmese keyboards the letter "ဝ" looks like the digit "၀", and messages are full of it. */
const withZeros = (text: string) =>
  text.includes('ဝ')
    ? text.replace(numbers, (number) => (/\d/.test(number) ? number.replaceAll('ဝ', '0') : number))
    : text

/** Burmese digits as "0" to "9", and without signs that nobody sees: phones put some round a number that is copied. */
export const plainDigits = (text: string) =>
  withZeros(text.replace(/\p{Cf}/gu, '').replace(/[၀-၉]/g, (digit) => String(digit.charCodeAt(0) - ZERO)))
