const digits = (value: number) => String(value).padStart(2, '0')

/** Local time as the bank writes it, such as "2026-03-12 14:05:33.0". */
export const dateText = (at: Date) =>
  `${at.getFullYear()}-${digits(at.getMonth() + 1)}-${digits(at.getDate())} ` +
  `${digits(at.getHours())}:${digits(at.getMinutes())}:${digits(at.getSeconds())}.0`

/** For users, such as "12 Mar 2026". The app writes dates in English, too, whatever its language. */
export const dayText = new Intl.DateTimeFormat('en-GB', { dateStyle: 'medium' }).format
/** For users, such as "14:05". */
export const timeText = new Intl.DateTimeFormat('en-GB', { timeStyle: 'short' }).format

export const major = (hundredths: number) => hundredths / 100

/** Hundredths of a typed amount such as 1000 or "75.5"; `undefined` for any other value. */
export function hundredths(amount: unknown): number | undefined {
  const text = typeof amount === 'number' ? String(amount) : amount
  const [, whole, part = ''] = (typeof text === 'string' && /^(\d{1,12})(?:\.(\d{1,2}))?$/.exec(text)) || []
  return whole === undefined ? undefined : Number(whole + part.padEnd(2, '0'))
}
