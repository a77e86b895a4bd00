import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { sameValue } from '@/forms/page/choices'
import type { FormRequest } from '@/forms/page/types'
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
  /** A rule had led back from it. What it was answered by then may be about something else. */
  isRepeated?: boolean
}>

/** How far a service of several steps has come. Positions count from 0, the bank's step numbers from 1. */
export type Flow = Readonly<{
  /** Where Back leads. The last one shows. */
  trail: readonly Visit[]
  /** Where the trail led before the user went back for an edit. It counts again once they come to one of these steps. */
  edited: readonly Visit[]
  /** The edit has changed a choice, so whoever is led past a step by it has taken another way. */
  isRechosen: boolean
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
  isRechosen: false,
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

type Test = (position: number) => boolean
const only = <Value>(record: Readonly<Record<number, Value>>, isKept: Test): Readonly<Record<number, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([number]) => isKept(Number(number) - 1)))

/** Forgets what all other steps were answered, and what they have sent. */
const keep = (flow: Flow, isKept: Test, requests = only(flow.requests, isKept)): Flow => ({
  ...flow,
  requests,
  answers: only(flow.answers, isKept),
  transactions: flow.transactions.filter(({ position }) => isKept(position)),
})
const forget = (flow: Flow, position: number) => keep(flow, (one) => one !== position)
const forgetAnswers = (flow: Flow, position: number) => keep(flow, (one) => one !== position, flow.requests)

const heardSteps = ({ trail, edited }: Flow) => [...(trail.at(-1)?.way ?? []), ...edited.flatMap(({ way }) => way)]
/** Forgets the steps that have no say any more. */
function tidy(flow: Flow) {
  const heard = heardSteps(flow)
  return keep(flow, (position) => heard.includes(position))
}

/** Another order begins at this step. What was said in the steps before it still holds. */
function beginAnew(flow: Flow, position: number): Flow {
  const way = wayOf(flow)
  const trail = flow.trail.filter((visit) => way.indexOf(visit.position) < way.indexOf(position))
  const visit = { position, way: [...trail.map((one) => one.position), position] }
  return forget(tidy({ ...flow, trail: [...trail, visit], edited: [], closed: [] }), position)
}

/** The user comes to a step, or a rule leads back to it. */
export function showStep(flow: Flow, position: number): Flow {
  const { closed, edited, trail } = flow
  if (closed.includes(position)) return beginAnew(flow, position)
  if (position === trail.at(-1)?.position) return flow
  const next = placeIn(edited, position) + 1
  if (next === 1 || (next > 1 && !flow.isRechosen)) {
    const back = { ...flow, trail: [...trail, ...edited.slice(0, next)], edited: edited.slice(next) }
    // Its old answers may be about what has been edited since.
    return forgetAnswers(back, position)
  }
  const way = [...wayOf(flow).filter((one) => one !== position), position]
  const before = isOnTrail(flow, position) ? trail.slice(0, placeIn(trail, position)) : trail
  // Whoever comes to another step than before the edit takes another way.
  const isKnown = wayOf(flow).includes(position)
  const visit = { position, way, isRepeated: isKnown && !isOnTrail(flow, position) }
  const shown = tidy({ ...flow, trail: [...before, visit], edited: isKnown ? edited : [] })
  return isKnown ? shown : forget(shown, position)
}

/**
 * To a step that a field names: Back leads from there to the steps before it, whatever was shown since. Where that is an
 * edit, the steps after it keep what they have sent.
 */
export function changeStep(flow: Flow, position: number): Flow {
  const { closed, trail } = flow
  if (closed.includes(position)) return showStep(flow, position)
  const isEdit = wayOf(flow).includes(position)
  const next = isOnTrail(flow, position)
    ? trail.slice(0, placeIn(trail, position) + 1)
    : showStep({ ...flow, trail: trail.filter((visit) => visit.position < position) }, position).trail
  const edited = isEdit ? [...trail.filter((visit) => !next.includes(visit)), ...flow.edited] : []
  // An edit in the middle of another one belongs to it.
  const isRechosen = flow.edited.length > 0 && flow.isRechosen
  const changed = tidy({ ...flow, trail: next, edited, isRechosen })
  // The step that shows isn't sent, so what it has sent at an earlier visit may be wrong by now.
  const shown = shownStep(flow)
  return isEdit && wayOf(changed).includes(shown) ? changed : forget(changed, shown)
}

/** Records are alike if they say the same. */
export const sameContent = (one: unknown, other: unknown) =>
  sameValue(one, other) || JSON.stringify(one) === JSON.stringify(other)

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
  const last = flow.requests[number]
  const isSame = !flow.trail.at(-1)?.isRepeated && words(last) === words(request)
  const hasChosen = steps[position]?.choices.some((name) => !sameContent(last?.[name], request[name])) ?? false
  return {
    ...(isSame ? flow : forgetAnswers(flow, position)),
    isRechosen: flow.isRechosen || hasChosen,
    trail: [...flow.trail.slice(0, -1), { position, way: wayOf(flow) }],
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
  // Those after it say nothing any more: the user may take another way.
  const back = tidy({ ...flow, trail: flow.trail.slice(0, place + 1), edited: [] })
  return showStep(step.backToClear ? forget(back, position) : back, shownStep(back))
}

/** The order is over. The next steps may still say what was ordered, but nobody needs its PINs any more. */
export function closeOrder(flow: Flow, steps: Steps): Flow {
  const way = [...new Set(heardSteps(flow))]
  return {
    ...flow,
    trail: [...flow.trail.slice(0, -1), { position: shownStep(flow), way }],
    edited: [],
    closed: way,
    requests: withoutProofs(flow.requests, steps),
  }
}
