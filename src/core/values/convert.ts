/** A text of the bank's configuration. It may be missing, or a number. */
export type ConfiguredText = string | number | null | undefined

/** Joins the items of a list with commas. Unlike `String`, it never calls a "toString" from the data. */
export function asText(value: unknown): string {
  if (Array.isArray(value)) return value.map((item) => asText(item ?? '')).join(',')
  return typeof value === 'object' && value !== null ? '[object Object]' : String(value)
}

/** The whole number at the start of the value's text: 0 for a missing value, NaN for a text without one. */
export const parseIntVal = (value: unknown, radix?: number) => parseInt(asText(value ?? 0), radix)

/** As `parseIntVal`, with decimals. Not for money: see `readAmount`. */
export const parseFloatVal = (value: unknown) => parseFloat(asText(value ?? 0))
