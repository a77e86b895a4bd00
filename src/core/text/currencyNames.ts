/**
 * How the local currency is written, whatever code the bank has configured. A part of regular expressions with the flags
 * "gi". "Thanks" and "Ksaw" don't contain it.
 */
export const currencyNames = '(?<![a-z])(?:Ks|MMK|kyats?|ကျပ်)(?![a-z])'
