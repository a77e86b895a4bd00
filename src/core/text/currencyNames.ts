/** How the local currency is written, whatever code the bank has configured. */
export const currencyNames: readonly string[] = ['Ks', 'MMK', 'kyats', 'kyat', 'ကျပ်']

/** The same as a part of regular expressions with the flags "gi". "Thanks" and "Ksaw" don't contain it. */
export const currencyPattern = `(?<![a-z])(?:${currencyNames.join('|')})(?![a-z])`
