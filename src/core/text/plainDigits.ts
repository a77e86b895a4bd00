const ZERO = '၀'.charCodeAt(0)

/** Burmese digits as "0" to "9", and without signs that nobody sees: phones put some round a number that is copied. */
export const plainDigits = (text: string) =>
  text.replace(/\p{Cf}/gu, '').replace(/[၀-၉]/g, (digit) => String(digit.charCodeAt(0) - ZERO))
