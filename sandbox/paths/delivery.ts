import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Readable } from 'node:stream'
import { setTimeout } from 'node:timers/promises'
import { lookUp } from '../records.ts'
import { Refusal } from '../refusal.ts'
import type { Rows } from '../row.ts'
import type { Switches } from '../switches.ts'

const picture = (name: string, folder = 'data/images') => readFileSync(join(import.meta.dirname, '..', folder, name))
const pictures = {
  'CA_SPLASHSCREEN.jpg': picture('CA_SPLASHSCREEN.jpg'),
  'PA_SPLASHSCREEN.jpg': picture('PA_SPLASHSCREEN.jpg'),
  'Red_Packet_Theme.png': picture('ic_red_packet_banner.png', '../src/assets/drawables/redpacket'),
}

const PIECE = Buffer.alloc(24_000)
const PIECES = 10
const packageSize = PIECE.length * PIECES

/** Slow enough for the user to see the progress. */
async function* script(switches: Switches) {
  for (let count = 0; count < PIECES; count++) {
    while (switches.scriptStalls && count === PIECES / 2) await setTimeout(150, undefined, { ref: false })
    yield PIECE
    await setTimeout(150)
  }
}

/** Pictures, the time, and updates of the app. They aren't part of the bank's API. */
export const deliveryPaths: Rows = {
  'GET /images/*': {
    caller: 'anyone',
    answer: ({ bank, rest }) => {
      const content = lookUp(pictures, rest)
      if (!content) throw new Refusal('404', `expected one of ${Object.keys(pictures)}`, 404)
      const sent = bank.switches.tinyPictures ? content.subarray(0, 999) : content
      const type = rest.endsWith('png') ? 'image/png' : 'image/jpeg'
      return { headers: { 'content-type': type }, body: Readable.from([sent]) }
    },
  },
  // Every answer has the time in its "date" header.
  'HEAD /': { caller: 'anyone', answer: () => ({ body: '' }) },
  // Browsers have neither an app store nor an update service, so the bank stands in for both.
  'GET /store': {
    caller: 'anyone',
    answer: ({ bank, host }) => ({
      body: { isNeeded: bank.switches.updatePolicy !== 0, storeUrl: `http://${host}/store/app` },
    }),
  },
  'GET /store/app': { caller: 'anyone', answer: () => ({ body: 'Here the phone opens its app store.' }) },
  'GET /update': {
    caller: 'anyone',
    answer: ({ bank: { switches } }) => ({
      body: {
        isPending: switches.scriptUpdate !== 'none',
        isMandatory: switches.scriptUpdate === 'mandatory',
        packageSize,
        description: 'Faster payments',
      },
    }),
  },
  'GET /update/package': {
    caller: 'anyone',
    answer: ({ bank }) => {
      bank.switches.scriptUpdate = 'none' // the app has it from now on
      return { headers: { 'content-length': String(packageSize) }, body: Readable.from(script(bank.switches)) }
    },
  },
}
