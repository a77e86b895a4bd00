import { timeServers } from '@/platform/app/build'
import { withTimeLimit } from '@/platform/app/timeLimit'

const EVERY = 30_000
const TIME_LIMIT = 5000

/** In milliseconds. An answer that took longer can't show how wrong the phone's clock is. */
const SLACK = 10_000

let serverTime: number | undefined
/** How far the phone's clock is behind, in milliseconds. */
let lag = NaN
let isRunning = false

/** The server's time in milliseconds; NaN without a readable "date". */
const askServer = (address: string) =>
  withTimeLimit(TIME_LIMIT, async (signal) => {
    const { headers } = await fetch(address, { method: 'HEAD', cache: 'no-cache', signal })
    return Date.parse(headers.get('date') ?? '')
  })

/** `undefined` for fewer than two times, since a single clock may be wrong. */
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
  // A difference of some seconds comes from the network.
  const isSame = Math.abs(time - asked - lag) < SLACK
  if (!hasSlept && !isSame) lag = time - asked
}

/** Asks the time servers at intervals from now on. Further calls change nothing. */
export async function keepServerTime() {
  if (isRunning) return
  isRunning = true
  for (;;) {
    await askServerTime()
    await new Promise((resolve) => setTimeout(resolve, EVERY))
  }
}

/**
 * The servers' time at their last answers, or else the phone's time. It stands still between answers.
 * @public
 */
export const getCurrentTime = () => serverTime ?? Date.now()

/** The current time by the last answers, even if the phone's clock is wrong; NaN before the first ones. */
export const trueTime = () => Date.now() + lag
