import { setTimeout } from 'node:timers/promises'
import { invalid, Refusal } from './refusal.ts'
import type { Answer } from './row.ts'

export type Fault = {
  /** How the path begins, as in the table of paths; a query may follow. "" is every path. */
  path: string
  kind: 'refuse' | 'pending' | 'status' | 'expired' | 'slow' | 'lost' | 'nonsense'
  /** How many requests meet it, 1 unless given. */
  times?: number
  /** For `refuse`. */
  code?: string
  /** For `status`. */
  status?: number
  /** For `slow`. */
  ms?: number
}

/** `work` is what the bank would do and answer. Without an answer the connection drops. */
type Play = (fault: Fault, work: () => Answer) => Answer | undefined | Promise<Answer>

const plays: Record<Fault['kind'], Play> = {
  refuse: ({ code = '-20001' }) => {
    throw new Refusal(code, 'refused by a fault')
  },
  // Done, but the bank says that it is still to be done.
  pending: (_fault, work) => {
    const { body, ...answer } = work()
    return { ...answer, body: { ...Object(body), responseCode: 2, message: 'Pending' } }
  },
  status: ({ status = 500 }) => ({ status, body: '' }),
  expired: () => ({ status: 401, body: '' }),
  slow: async ({ ms = 3000 }, work) => {
    const answer = work()
    await setTimeout(ms, undefined, { ref: false })
    return answer
  },
  lost: (_fault, work) => {
    work()
    return undefined
  },
  nonsense: () => ({
    headers: { 'content-type': 'text/html' },
    body: '<!doctype html><title>Free Wi-Fi</title><p>Please accept our terms.',
  }),
}

export function createFaults() {
  const waiting: (Fault & { times: number })[] = []

  return {
    play(fault: Fault) {
      if (!(fault.kind in plays)) throw invalid(`kind: expected one of ${Object.keys(plays)}, came ${fault.kind}`)
      waiting.push({ ...fault, times: fault.times ?? 1 })
    },

    /** What the next fault for this path makes of the bank's work, else the work itself. */
    answer(path: string, work: () => Answer) {
      const fault = waiting.find((next) => next.times > 0 && path.startsWith(next.path))
      if (!fault) return work()
      fault.times -= 1
      return plays[fault.kind](fault, work)
    },
  }
}
