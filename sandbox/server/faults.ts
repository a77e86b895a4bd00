import { Readable } from 'node:stream'
import { setImmediate, setTimeout } from 'node:timers/promises'
import type { Answer } from '../answer.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'

type Given = {
  /** How the path begins, as in the table of paths; a query may follow. "" is every path. */
  path: string
  kind: 'refuse' | 'pending' | 'status' | 'expired' | 'slow' | 'lost' | 'dropped' | 'nonsense'
}

const standard = {
  /** How many requests meet it. */
  times: 1,
  /** For `refuse`. */
  code: '-20001',
  /** For `status`. */
  status: 500,
  /** For `slow`. */
  ms: 3000,
}

export type Fault = Given & Partial<typeof standard>

/** Breaks off. Once an answer has begun, no browser asks again by itself. */
async function* beginAnswer() {
  yield ' '
  await setImmediate()
  throw new Error('lost by a fault')
}

/** `work` is what the bank would do and answer. Without an answer the connection drops. */
type Play = (fault: Required<Fault>, work: () => Answer) => Answer | undefined | Promise<Answer>

const plays: Record<Fault['kind'], Play> = {
  refuse: ({ code }) => new Refusal(code, 'refused by a fault').answer,
  // Done, but the bank says that it is still to be done, and writes its code as a text.
  pending: (_fault, work) => {
    const { body, ...answer } = work()
    const isDone = typeof body === 'object' && !(body instanceof Readable) && body.responseCode === 0
    return { ...answer, body: isDone ? { ...body, responseCode: '2', message: 'Pending' } : body }
  },
  status: ({ status }) => ({ status, body: '' }),
  expired: () => ({ status: 401, body: '' }),
  slow: async ({ ms }, work) => {
    const answer = work()
    await setTimeout(ms, undefined, { ref: false })
    return answer
  },
  // Done, but the answer breaks off.
  lost: (_fault, work) => {
    work()
    return { body: Readable.from(beginAnswer()) }
  },
  // Done, but the connection drops. A browser that had kept it alive sends the request again.
  dropped: (_fault, work) => {
    work()
    return undefined
  },
  nonsense: () => ({
    headers: { 'content-type': 'text/html' },
    body: '<!doctype html><title>Free Wi-Fi</title><p>Please accept our terms.',
  }),
}

/** The least and the most of each number. */
const limits = { times: [1, Infinity], status: [200, 599], ms: [0, 600_000] } as const

/** Faults also come as JSON. */
function check(fault: Required<Fault>) {
  const { path, kind } = fault
  if (typeof path !== 'string') throw unexpected('7002', 'path', 'a text', path)
  if (!lookUp(plays, kind)) throw unexpected('7002', 'kind', `one of ${Object.keys(plays)}`, kind)
  for (const name of ['times', 'status', 'ms'] as const) {
    const [least, most] = limits[name]
    const value = fault[name]
    if (typeof value === 'number' && value >= least && value <= most) continue
    throw unexpected('7002', name, `a number from ${least} to ${most}`, value)
  }
}

export function createFaults() {
  const waiting: { path: string; times: number; play: (work: () => Answer) => ReturnType<Play> }[] = []

  return {
    play(given: Fault) {
      const fault = { ...standard, ...given }
      check(fault)
      waiting.push({ ...fault, play: (work) => plays[fault.kind](fault, work) })
    },

    /** The next request of this path is done at once, but answered only when the test calls what this gives. */
    hold(path: string) {
      const { promise, resolve } = Promise.withResolvers<void>()
      const play = async (work: () => Answer) => {
        const answer = work()
        await promise
        return answer
      }
      waiting.push({ path, times: 1, play })
      return () => resolve()
    },

    /** What the next fault for this path makes of the bank's work, else the work itself. */
    answer(path: string, work: () => Answer) {
      const fault = waiting.find((next) => next.times > 0 && path.startsWith(next.path))
      if (!fault) return work()
      fault.times -= 1
      return fault.play(work)
    },
  }
}

export type Faults = ReturnType<typeof createFaults>
