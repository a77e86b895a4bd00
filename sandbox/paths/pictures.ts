import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Readable } from 'node:stream'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

const offers = ['Top_Up', 'Send', 'Friends'].flatMap((name) => [`${name}.png`, `${name}_mm.png`])
const names = ['New_Year.png', ...offers]
const pictures = Object.fromEntries(
  names.map((name) => [name, readFileSync(join(import.meta.dirname, '../data/images', name))]),
)

/** Icons and advertisements that the bank can change without a new version of the app. */
export const picturePaths: Rows = {
  'GET /pictures/*': {
    caller: 'anyone',
    answer: ({ rest }) => {
      const picture = lookUp(pictures, rest)
      if (!picture) throw unexpected('404', 'picture', `one of ${names}`, rest)
      return { headers: { 'content-type': 'image/png' }, body: Readable.from([picture]) }
    },
  },
}
