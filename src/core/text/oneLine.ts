/**
 * Breaks, blanks in a row, and letters that only look like blanks. Signs without width stay: Burmese parts its words by
 * them.
 */
const GAPS = /[\s\p{Cc}\u2800\u3164\u115F\u1160\uFFA0]+/gu

/** They turn what follows round, so that other words and digits seem to stand there. */
const TURNS = /[\u202A-\u202E\u2066-\u2069]/g

/** More marks than any script sets on one letter: piled up, they would lie over the amount in the next row. */
const PILES = /(\p{M}{12})\p{M}+/gu

export const withoutTurns = (text: string) => text.replace(TURNS, '')

/** A piece of such a line as `oneLine` makes, which keeps a blank at its ends. */
export const withoutBreaks = (text: string) =>
  // A single blank that holds two words together is no gap.
  withoutTurns(text)
    .replace(PILES, '$1')
    .replace(GAPS, (gap) => (gap === '\u00A0' ? gap : ' '))

/** What others have written, such as the name of a shop, as one line: it can't pass for further lines of the app's. */
export const oneLine = (text: string) => withoutBreaks(text).trim()

/** Where a voice pauses, as it does between two lines. Those within a number or an address stay. */
const PAUSES = /[,;:\u060C\u061B\u104A\u104B\u3001\uFF0C\uFF1A\uFF1B](?!\d)|[.!?\u2026\u3002](?=\s|$)/gu

/** In letters. However much somebody has put into a name, the amount behind it is heard soon. */
const MOST = 60

/** As it is said in a row of lines: "Tea, Total 50.00" can't pass for a name and a total. */
export function spokenLine(text: string) {
  const line = oneLine(text.replace(PAUSES, ' '))
  const said = line.slice(0, MOST)
  // The first digits of an amount would be heard as another amount.
  const isNumberCut = /^[^\p{L}]*\p{Nd}/u.test(line.slice(MOST))
  return isNumberCut ? said.replace(/\p{Nd}[^\p{L}]*$/u, '') : said
}
