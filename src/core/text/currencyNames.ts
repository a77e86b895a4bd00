/** How the local currency is written, whatever code the bank has configured. A part of regular expressions. */
export const currencyNames = 'Ks|MMK|kyats?|ကျပ်'
