import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Readable } from 'node:stream'
import type { Rows } from '../row.ts'

const newYear = readFileSync(join(import.meta.dirname, '../data/images/New_Year.png'))

/** Icons that the bank adds for a while, without a new app. */
export const picturePaths: Rows = {
  'GET /pictures/New_Year.png': {
    caller: 'anyone',
    answer: () => ({ headers: { 'content-type': 'image/png' }, body: Readable.from([newYear]) }),
  },
}
