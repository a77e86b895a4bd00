import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import type { FormRequest, SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { FlowLayout } from './layout'

/** How far a service of several steps has come. Positions count from 0, the bank's step numbers from 1. */
export type Flow = Readonly<{
  /** The steps as they were shown. The last one shows. */
  trail: readonly number[]
  /**
   * The steps that have a say, in the order in which the user came to them: those of the trail, and those from which a
   * rule has led back to one of them. Of all others nothing is known: they may stand on another way.
   */
  way: readonly number[]
  /** Those that were ever sent: their forms keep what was typed. */
  submitted: ReadonlySet<number>
  /** Those of an order that the bank has taken. Whoever comes to one of them again begins another order there. */
  closed: readonly number[]
  /** What each step sent, by its number. */
  requests: Readonly<Record<number, FormRequest>>
  /** What the bank said to it, by the names of its rules. */
  answers: Readonly<Record<number, Readonly<Record<string, ApiResponse>>>>
  /** The ids that answers have named, each with its step. The newest is of the code that the user waits for. */
  transactions: readonly Readonly<{ position: number; id: Id }>[]
}>

export const beginFlow = (position: number): Flow => ({
  trail: [position],
  way: [position],
  submitted: new Set(),
  closed: [],
  requests: {},
  answers: {},
  transactions: [],
})

export const shownStep = ({ trail }: Flow) => trail.at(-1) ?? 0

/** Those whose forms are kept. One that is left before it was sent starts afresh. */
export const keptSteps = (flow: Flow) =>
  [...new Set([...flow.trail, ...flow.submitted])].filter(
    (position) => position === shownStep(flow) || !flow.closed.includes(position),
  )

/** Forgets what all other steps have sent, and what they were answered. */
function hearOnly(flow: Flow, way: readonly number[]): Flow {
  const onTheWay = <Value>(record: Readonly<Record<number, Value>>): Readonly<Record<number, Value>> =>
    Object.fromEntries(Object.entries(record).filter(([number]) => way.includes(Number(number) - 1)))
  return {
    ...flow,
    way,
    closed: flow.closed.filter((position) => way.includes(position)),
    requests: onTheWay(flow.requests),
    answers: onTheWay(flow.answers),
    transactions: flow.transactions.filter(({ position }) => way.includes(position)),
  }
}

/** A step that was shown before is gone back to. */
export function showStep(flow: Flow, position: number): Flow {
  const place = flow.trail.indexOf(position)
  const isAnotherOrder = flow.closed.includes(position)
  const { way, ...heard } = isAnotherOrder ? hearOnly(flow, flow.way.slice(0, flow.way.indexOf(position))) : flow
  return {
    ...heard,
    trail: [...(place < 0 ? flow.trail : flow.trail.slice(0, place)), position],
    way: [...way.filter((one) => one !== position), position],
  }
}

/** Back to the last of these steps, of which each was shown. */
function goBack(flow: Flow, trail: readonly number[]): Flow {
  const last = trail.at(-1)
  return { ...hearOnly(flow, last === undefined ? [] : flow.way.slice(0, flow.way.indexOf(last) + 1)), trail }
}

/**
 * To a step that a field names: Back leads from there to the steps before it, whatever was shown since. The step that
 * shows isn't sent, so what it has sent at an earlier visit may be wrong by now.
 */
export function changeStep(flow: Flow, position: number): Flow {
  const { trail, way } = flow
  const place = trail.indexOf(position)
  const others = hearOnly(
    flow,
    way.filter((one) => one !== shownStep(flow)),
  )
  const before = place < 0 ? trail.filter((shown) => shown < position) : trail.slice(0, place + 1)
  return showStep(goBack({ ...others, way }, before), position)
}

export function submitStep(flow: Flow, request: FormRequest): Flow {
  const position = shownStep(flow)
  return {
    ...flow,
    submitted: new Set([...flow.submitted, position]),
    requests: { ...flow.requests, [position + 1]: request },
  }
}

export function keepAnswer(flow: Flow, rule: string, answer: ApiResponse): Flow {
  const position = shownStep(flow)
  const number = position + 1
  const id = readId(getValueUsingKey('data.transactionId', answer))
  return {
    ...flow,
    answers: { ...flow.answers, [number]: { ...flow.answers[number], [rule]: answer } },
    transactions: id ? [...flow.transactions, { position, id }] : flow.transactions,
  }
}

/** What Back does: one step earlier, out of the service, or home. */
export function stepBack(flow: Flow, { steps }: Pick<FlowLayout, 'steps'>): Flow | 'leave' | 'home' {
  const position = shownStep(flow)
  const step = steps[position]
  if (step?.backToRoot) return 'home'
  if (!step || position === 0 || step.isReceipt) return 'leave'
  const before = flow.trail.slice(0, -1)
  const trail = before.slice(0, before.findLastIndex((shown) => !steps[shown]?.ignoreOnBack) + 1)
  const last = trail.at(-1)
  if (last === undefined) return 'leave'
  const submitted = new Set([...flow.submitted].filter((one) => !step.backToClear || one !== position))
  return showStep(goBack({ ...flow, submitted }, trail), last)
}

/** What a flow knows beside its steps. */
export type FlowContext = Readonly<{
  /** Latitude and longitude, with a blank between them. */
  geoLocation: string
  UserAccount?: unknown
  serviceName: string
  /** What the screen that opened the flow has handed on. */
  previousData: SavedData
  /** The answer to the flow's own call. */
  loadResponse?: ApiResponse
}>

/** What the fields of a step read by paths. What they have sent themselves stands above all else. */
export const savedDataOf = (
  flow: Flow,
  { loadResponse = {} as ApiResponse, ...context }: FlowContext,
  position = shownStep(flow),
): SavedData => ({
  ...context,
  loadResponse,
  request: flow.requests,
  response: flow.answers,
  ...flow.requests[position + 1],
})
