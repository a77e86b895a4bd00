import { plainWords } from './markup'

/**
 * Line breaks, spaces in a row, and characters that look like spaces. Zero-width characters stay, since Burmese
 * separates words with them.
 */
const GAPS = /[\s\p{Cc}\u2800\u3164\u115F\u1160\uFFA0]+/gu

/**
 * Invisible characters that change the order of the text after them, so that the user would read other words and digits:
 * 12345678 would look like 56781234.
 */
const TURNS = /[\u061C\u200F\u202A-\u202E\u2066-\u2069]/g

/** More marks on one letter than any script needs. They would cover the amount in the next row. */
const PILES = /(\p{M}{12})\p{M}+/gu

export const withoutTurns = (text: string) => text.replace(TURNS, '')

/** As `oneLine`, for a part of a line: keeps a space at its ends. */
export const withoutBreaks = (text: string) =>
  // A single non-breaking space stays.
  withoutTurns(text)
    .replace(PILES, '$1')
    .replace(GAPS, (gap) => (gap === '\u00A0' ? gap : ' '))

/** Puts text from others, such as a shop's name, into one line, so that it can't look like more lines of the app. */
export const oneLine = (text: string) => withoutBreaks(text).trim()

/**
 * The same for a place that reads markup, such as a page's title. Removing a tag can create another one: without the "<b>",
 * "\\<b>n" is a line break.
 */
export function lineWithoutMarkup(text: string): string {
  const line = oneLine(plainWords(text))
  return line === text ? line : lineWithoutMarkup(line)
}

/** Punctuation at which a screen reader pauses as between two lines. Within a number or an address, it stays. */
const PAUSES = /[,;:\u060C\u061B\u104A\u104B\u3001\uFF0C\uFF1A\uFF1B](?!\d)|[.!?\u2026\u3002](?=\s|$)/gu

/** In characters. A long name must not delay the amount that is read aloud after it. */
const MOST = 60

/** For a screen reader. Beside digits, it has no pauses: "Tea, Total 50.00" must not sound like a name and a total. */
export function spokenLine(text: string) {
  const line = oneLine(/\p{Nd}/u.test(text) ? text.replace(PAUSES, ' ') : text)
  const said = line.slice(0, MOST)
  // A number that is cut off would sound like another amount, so it is left out.
  const isNumberCut = /^[^\p{L}]*\p{Nd}/u.test(line.slice(MOST))
  return isNumberCut ? said.replace(/\p{Nd}[^\p{L}]*$/u, '') : said
}
