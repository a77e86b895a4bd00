import { timeServers } from '@/platform/app/build'
import { withTimeLimit } from '@/platform/app/timeLimit'

const EVERY = 30_000
const TIME_LIMIT = 5000

let serverTime: number | undefined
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

/** Asks the time servers from now on, however often it is called. */
export async function keepServerTime(servers = timeServers) {
  if (isKept) return
  isKept = true
  for (;;) {
    const answers = await Promise.allSettled(servers.map(askServer))
    const times = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : [])).filter(Boolean)
    serverTime = medianOf(times) ?? serverTime
    await new Promise((resolve) => setTimeout(resolve, EVERY))
  }
}

/**
 * The true time as of the last answers, else the phone's. It doesn't move between answers.
 * @public
 */
export const getCurrentTime = () => serverTime ?? Date.now()
