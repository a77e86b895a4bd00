import { parseIntVal } from '../values/convert'

const lengths = [6, 8]

/**
 * The one-time code in a text message: of several, the last. Digits of a longer number, an amount, a date or a phone
 * number are no code.
 */
export function findSmsCode(message: string, maxLength: unknown): string | undefined {
  const length = lengths.find((one) => one === parseIntVal(maxLength)) ?? 4
  return message.match(new RegExp(`(?<!\\d[.,/-]?)\\d{${length}}(?![.,/-]?\\d)`, 'g'))?.at(-1)
}
