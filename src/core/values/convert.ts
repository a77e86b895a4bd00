/** A text of the bank's configuration, which may leave it out or give it as a number. */
export type ConfiguredText = string | number | null | undefined

/** A list gives its items, joined by commas. Unlike `String`, never runs a "toString" from the data. */
export function asText(value: unknown): string {
  if (Array.isArray(value)) return value.map((item) => asText(item ?? '')).join(',')
  return typeof value === 'object' && value !== null ? '[object Object]' : String(value)
}

/** The whole number that the value's text begins with: 0 for a missing value, NaN for a text without one. */
export const parseIntVal = (value: unknown, radix?: number) => parseInt(asText(value ?? 0), radix)

/** As `parseIntVal`, with decimals. Not for money: see `readAmount`. */
export const parseFloatVal = (value: unknown) => parseFloat(asText(value ?? 0))
