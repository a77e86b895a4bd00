import { Readable } from 'node:stream'
import { setImmediate, setTimeout } from 'node:timers/promises'
import type { Answer } from '../answer.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'

type Given = {
  /** The start of the path, as in the table of paths, maybe with a query. "" matches every path. */
  path: string
  kind: 'refuse' | 'pending' | 'status' | 'expired' | 'slow' | 'lost' | 'dropped' | 'nonsense'
}

const standard = {
  /** How many requests are affected. */
  times: 1,
  /** For `refuse`. */
  code: '-20001',
  /** For `status`. */
  status: 500,
  /** For `slow`. */
  ms: 3000,
}

export type Fault = Given & Partial<typeof standard>

/** Breaks off after the answer has started. Then browsers don't repeat the request by themselves. */
async function* beginAnswer() {
  yield ' '
  await setImmediate()
  throw new Error('lost by a fault')
}

/** `work` handles the request. If no answer is returned, the connection drops. */
type Play = (fault: Required<Fault>, work: () => Answer) => Answer | undefined | Promise<Answer>

const plays: Record<Fault['kind'], Play> = {
  refuse: ({ code }) => new Refusal(code, 'refused by a fault').answer,
  // The bank handles the request, but answers that it is pending, with the response code as a text.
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
  // The bank handles the request, but the answer breaks off.
  lost: (_fault, work) => {
    work()
    return { body: Readable.from(beginAnswer()) }
  },
  // The bank handles the request, but the connection drops. Browsers repeat the request if it was a kept connection.
  dropped: (_fault, work) => {
    work()
    return undefined
  },
  nonsense: () => ({
    headers: { 'content-type': 'text/html' },
    body: '<!doctype html><title>Free Wi-Fi</title><p>Please accept our terms.',
  }),
}

/** The smallest and the largest value of each number. */
const limits = { times: [1, Infinity], status: [200, 599], ms: [0, 600_000] } as const

/** Checks all fields, since faults may also come as JSON. */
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

    /** Handles the next request of this path at once, but answers it only when the test calls the returned function. */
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

    /** Handles a request with the next fault for its path, if there is one. */
    answer(path: string, work: () => Answer) {
      const fault = waiting.find((next) => next.times > 0 && path.startsWith(next.path))
      if (!fault) return work()
      fault.times -= 1
      return fault.play(work)
    },
  }
}

export type Faults = ReturnType<typeof createFaults>
