import { timeServers } from '@/platform/app/build'
import { withTimeLimit } from '@/platform/app/timeLimit'

const EVERY = 30_000
const TIME_LIMIT = 5000

/** In milliseconds. Answers that come later than this don't tell the phone's clock right. */
const SLACK = 10_000

let serverTime: number | undefined
/** How far the phone's clock is behind, in milliseconds. */
let lag = NaN
let isKept = false

/** In milliseconds; NaN without a readable "date". */
const askServer = (address: string) =>
  withTimeLimit(TIME_LIMIT, async (signal) => {
    const { headers } = await fetch(address, { method: 'HEAD', cache: 'no-cache', signal })
    return Date.parse(headers.get('date') ?? '')
  })

/** One clock alone proves nothing. */
export function medianOf(times: readonly number[]) {
  if (times.length < 2) return undefined
  const sorted = [...times].sort((one, other) => one - other)
  const middle = (sorted.length - 1) / 2
  return (sorted[Math.floor(middle)]! + sorted[Math.ceil(middle)]!) / 2
}

/** Asks the time servers once. */
export async function askServerTime(servers = timeServers) {
  const asked = Date.now()
  const answers = await Promise.allSettled(servers.map(askServer))
  const times = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : [])).filter(Boolean)
  const time = medianOf(times)
  if (!time) return
  serverTime = time
  const hasSlept = Math.abs(Date.now() - asked) > SLACK
  // Some seconds more or less are the network's.
  const isSame = Math.abs(time - asked - lag) < SLACK
  if (!hasSlept && !isSame) lag = time - asked
}

/** Asks the time servers from now on, however often it is called. */
export async function keepServerTime() {
  if (isKept) return
  isKept = true
  for (;;) {
    await askServerTime()
    await new Promise((resolve) => setTimeout(resolve, EVERY))
  }
}

/**
 * The true time as of the last answers, else the phone's. It doesn't move between answers.
 * @public
 */
export const getCurrentTime = () => serverTime ?? Date.now()

/** The true time of this moment, whatever the phone's clock says since the last answers; NaN before the first ones. */
export const trueTime = () => Date.now() + lag
