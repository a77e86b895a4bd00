/** A text or a number. */
const values = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.]*(?:e[+-]?\d+)?/gi

const isRounded = (value: string) => /^-?\d+$/.test(value) && !Number.isSafeInteger(Number(value))

/**
 * Reads JSON from outside. JavaScript rounds whole numbers of more than 15 digits, which would change the number of a card
 * or an account. So these become texts.
 */
export const parseJson = (text: string): unknown =>
  JSON.parse(/\d{16}/.test(text) ? text.replace(values, (value) => (isRounded(value) ? `"${value}"` : value)) : text)

/** Writes the numbers that `parseJson` has turned into texts as numbers again. Only for records without other such texts. */
export const writeJson = (value: unknown) => JSON.stringify(value).replace(/"(-?\d{16,})"(?!:)/g, '$1')
