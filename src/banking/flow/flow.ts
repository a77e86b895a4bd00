import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import type { FormRequest, SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

/** One look at a step. */
type Visit = Readonly<{
  position: number
  /**
   * The steps that have a say by then, and the step itself as the last one. Rules may have led back from some of them, so
   * these can be more than Back leads to.
   */
  way: readonly number[]
}>

/** How far a service of several steps has come. Positions count from 0, the bank's step numbers from 1. */
export type Flow = Readonly<{
  /** Where Back leads. The last one shows. */
  trail: readonly Visit[]
  /** Where the trail led before the user went back for an edit. It counts again once they come to one of these steps. */
  edited: readonly Visit[]
  /** Those of an order that is over. Whoever comes to one of them begins another order there. */
  closed: readonly number[]
  /** What each step has sent last, by its number. */
  requests: Readonly<Record<number, FormRequest>>
  /** The names of what the user has typed or chosen there. */
  own: Readonly<Record<number, readonly string[]>>
  /** What the bank said to it, by the names of its rules. */
  answers: Readonly<Record<number, Readonly<Record<string, ApiResponse>>>>
  /** The ids that answers have named, each with its step. */
  transactions: readonly Readonly<{ position: number; id: Id }>[]
}>

export const beginFlow = (position: number): Flow => ({
  trail: [{ position, way: [position] }],
  edited: [],
  closed: [],
  requests: {},
  own: {},
  answers: {},
  transactions: [],
})

export const shownStep = ({ trail }: Flow) => trail.at(-1)?.position ?? 0
export const wayOf = ({ trail }: Flow) => trail.at(-1)?.way ?? []
const placeIn = (visits: readonly Visit[], position: number) => visits.findIndex((visit) => visit.position === position)
export const isOnTrail = ({ trail }: Flow, position: number) => placeIn(trail, position) >= 0

/** By which the bank knows the code that the user waits for. */
export const awaitedId = (flow: Flow) =>
  flow.transactions.findLast(({ position }) => wayOf(flow).includes(position))?.id

/** What is kept of these steps. */
const only = <Value>(
  record: Readonly<Record<number, Value>>,
  steps: readonly number[],
): Readonly<Record<number, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([number]) => steps.includes(Number(number) - 1)))

/** Forgets what all other steps were answered. */
const keepAnswers = (flow: Flow, steps: readonly number[]): Flow => ({
  ...flow,
  answers: only(flow.answers, steps),
  transactions: flow.transactions.filter(({ position }) => steps.includes(position)),
})
const forgetAnswers = (flow: Flow, position: number) =>
  keepAnswers(
    flow,
    Object.keys(flow.answers)
      .map((number) => Number(number) - 1)
      .filter((one) => one !== position),
  )

/** Forgets all that other steps have sent, and what they were answered. */
const hearOnly = (flow: Flow, steps: readonly number[]): Flow => ({
  ...keepAnswers(flow, steps),
  requests: only(flow.requests, steps),
})

/** Another order begins at this step. What was said in the steps before it still holds. */
function beginAnew(flow: Flow, position: number): Flow {
  const way = wayOf(flow)
  const trail = flow.trail.filter((visit) => way.indexOf(visit.position) < way.indexOf(position))
  const before = trail.map((visit) => visit.position)
  return {
    ...hearOnly(flow, before),
    trail: [...trail, { position, way: [...before, position] }],
    edited: [],
    closed: [],
  }
}

/** The user comes to a step, or a rule leads back to it. */
export function showStep(flow: Flow, position: number): Flow {
  if (flow.closed.includes(position)) return beginAnew(flow, position)
  if (position === shownStep(flow)) return flow
  const next = placeIn(flow.edited, position)
  if (next >= 0) {
    const trail = [...flow.trail, ...flow.edited.slice(0, next + 1)]
    // Its old answers may be about what has been edited since.
    return forgetAnswers({ ...flow, trail, edited: flow.edited.slice(next + 1) }, position)
  }
  const way = [...wayOf(flow).filter((one) => one !== position), position]
  const place = placeIn(flow.trail, position)
  const trail = [...(place < 0 ? flow.trail : flow.trail.slice(0, place)), { position, way }]
  // Whoever is led on to another step has taken another way.
  return wayOf(flow).includes(position) ? { ...flow, trail } : hearOnly({ ...flow, trail, edited: [] }, way)
}

/** Back to a step that was shown. Those after it say nothing any more: the user may take another way. */
function goBack(flow: Flow, place: number): Flow {
  const trail = flow.trail.slice(0, place + 1)
  const back = { ...flow, trail, edited: [] }
  return showStep(hearOnly(back, wayOf(back)), shownStep(back))
}

/**
 * To a step that a field names: Back leads from there to the steps before it, whatever was shown since. Where that is an
 * edit, the steps after it keep what they have sent.
 */
export function changeStep(flow: Flow, position: number): Flow {
  const { closed, trail } = flow
  if (closed.includes(position)) return showStep(flow, position)
  const place = placeIn(trail, position)
  const before = place < 0 ? trail.filter((visit) => visit.position < position) : trail.slice(0, place)
  const others = (before.at(-1)?.way ?? []).filter((one) => one !== position)
  const visit = trail[place] ?? { position, way: [...others, position] }
  const isEdit = wayOf(flow).includes(position)
  const left = trail.filter((one) => one !== visit && !before.includes(one))
  const edited = isEdit ? [...left, ...flow.edited] : []
  // The step that shows isn't sent, so what it has sent at an earlier visit may be wrong by now.
  const isUnsent = (one: number) => one === shownStep(flow) && !(isEdit && visit.way.includes(one))
  const heard = [...visit.way, ...edited.flatMap(({ way }) => way)].filter((one) => !isUnsent(one))
  return { ...hearOnly(flow, heard), trail: [...before, visit], edited }
}

/** What a step sends, and the names of what the user has typed or chosen there. */
export type Sent = Readonly<{ request: FormRequest; own: readonly string[] }>

/** Without PINs, codes and captchas. */
export const withoutProofs = (requests: Flow['requests'], steps: Steps): Flow['requests'] =>
  Object.fromEntries(
    Object.entries(requests).map(([number, request]) => [
      number,
      Object.fromEntries(Object.entries(request).filter(([name]) => !steps[Number(number) - 1]?.proofs.has(name))),
    ]),
  )

/** An old answer counts no more if something else is sent. */
export function submitStep(flow: Flow, { request, own }: Sent, steps: Steps): Flow {
  const position = shownStep(flow)
  const number = position + 1
  const words = (sent: FormRequest = {}) => JSON.stringify(withoutProofs({ [number]: sent }, steps))
  const isSame = words(flow.requests[number]) === words(request)
  return {
    ...(isSame ? flow : forgetAnswers(flow, position)),
    requests: { ...flow.requests, [number]: request },
    own: { ...flow.own, [number]: own },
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
  const place = flow.trail.slice(0, -1).findLastIndex((visit) => !steps[visit.position]?.ignoreOnBack)
  if (place < 0) return 'leave'
  const back = goBack(flow, place)
  return step.backToClear
    ? hearOnly(
        back,
        wayOf(back).filter((one) => one !== position),
      )
    : back
}

/** The order is over. The next steps may still say what was ordered, but nobody needs its PINs any more. */
export function closeOrder(flow: Flow, steps: Steps): Flow {
  const way = [...new Set([...wayOf(flow), ...flow.edited.flatMap((visit) => visit.way)])]
  return {
    ...flow,
    trail: [...flow.trail.slice(0, -1), { position: shownStep(flow), way }],
    edited: [],
    closed: way,
    requests: withoutProofs(flow.requests, steps),
  }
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
