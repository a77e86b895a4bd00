/** The names of the local currency. The bank may write any of them, whichever one it has configured. */
export const localCurrency = ['Ks', 'MMK', 'kyats', 'kyat', 'ကျပ်'] as const

/**
 * Any of them in a text, with the point of "Ks.500". A part of regular expressions with the flags "gi". "Thanks" and "Ksaw"
 * don't contain it.
 */
export const currencyNames = String.raw`(?<![a-z])(?:${localCurrency.join('|')})(?![a-z])\.?`
