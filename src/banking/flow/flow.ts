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
  validSteps: readonly number[]
  /** A rule had led back from it. What it was answered by then may be about something else. */
  isRepeated?: boolean
}>

/** How far a service of several steps has come. Positions count from 0, the bank's step numbers from 1. */
export type FlowProgress = Readonly<{
  /** Where Back leads. The last one shows. */
  backStack: readonly Visit[]
  /** Where the trail led before the user went back for an edit. It counts again once they come to one of these steps. */
  edited: readonly Visit[]
  /** The edit has changed a choice, so whoever is led past a step by it has taken another way. */
  isRechosen: boolean
  /** Those of an order that is over. Whoever comes to one of them begins another order there. */
  completedSteps: readonly number[]
  /** What each step has sent last, by its number. */
  requests: Readonly<Record<number, FormRequest>>
  /** The names of what the user has typed or chosen there. */
  own: Readonly<Record<number, readonly string[]>>
  /** What the bank said to it, by the names of its rules. */
  answers: Readonly<Record<number, Readonly<Record<string, ApiResponse>>>>
  /** The ids that answers have named, each with its step. */
  transactions: readonly Readonly<{ position: number; id: Id }>[]
}>

export const beginFlow = (position: number): FlowProgress => ({
  backStack: [{ position, validSteps: [position] }],
  edited: [],
  isRechosen: false,
  completedSteps: [],
  requests: {},
  own: {},
  answers: {},
  transactions: [],
})

export const currentStep = ({ backStack }: FlowProgress) => backStack.at(-1)?.position ?? 0
export const validStepsOf = ({ backStack }: FlowProgress) => backStack.at(-1)?.validSteps ?? []
const placeIn = (visits: readonly Visit[], position: number) => visits.findIndex((visit) => visit.position === position)
export const isOnTrail = ({ backStack }: FlowProgress, position: number) => placeIn(backStack, position) >= 0

/** By which the bank knows the code that the user waits for. */
export const awaitedId = (flow: FlowProgress) =>
  flow.transactions.findLast(({ position }) => validStepsOf(flow).includes(position))?.id

type Test = (position: number) => boolean
const only = <Value>(record: Readonly<Record<number, Value>>, isKept: Test): Readonly<Record<number, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([number]) => isKept(Number(number) - 1)))

/** Forgets what all other steps were answered, and what they have sent. */
const keep = (flow: FlowProgress, isKept: Test, requests = only(flow.requests, isKept)): FlowProgress => ({
  ...flow,
  requests,
  answers: only(flow.answers, isKept),
  transactions: flow.transactions.filter(({ position }) => isKept(position)),
})
const forget = (flow: FlowProgress, position: number) => keep(flow, (one) => one !== position)
const forgetAnswers = (flow: FlowProgress, position: number) => keep(flow, (one) => one !== position, flow.requests)

const heardSteps = ({ backStack, edited }: FlowProgress) => [
  ...(backStack.at(-1)?.validSteps ?? []),
  ...edited.flatMap(({ validSteps }) => validSteps),
]
/** Forgets the steps that have no say any more. */
function tidy(flow: FlowProgress) {
  const heard = heardSteps(flow)
  return keep(flow, (position) => heard.includes(position))
}

/** Another order begins at this step. What was said in the steps before it still holds. */
function beginAnew(flow: FlowProgress, position: number): FlowProgress {
  const way = validStepsOf(flow)
  const trail = flow.backStack.filter((visit) => way.indexOf(visit.position) < way.indexOf(position))
  const visit = { position, validSteps: [...trail.map((one) => one.position), position] }
  return forget(tidy({ ...flow, backStack: [...trail, visit], edited: [], completedSteps: [] }), position)
}

/** The user comes to a step, or a rule leads back to it. */
export function goToStep(flow: FlowProgress, position: number): FlowProgress {
  const { completedSteps, edited, backStack } = flow
  if (completedSteps.includes(position)) return beginAnew(flow, position)
  if (position === backStack.at(-1)?.position) return flow
  const next = placeIn(edited, position) + 1
  if (next === 1 || (next > 1 && !flow.isRechosen)) {
    const back = { ...flow, backStack: [...backStack, ...edited.slice(0, next)], edited: edited.slice(next) }
    // Its old answers may be about what has been edited since.
    return forgetAnswers(back, position)
  }
  const way = [...validStepsOf(flow).filter((one) => one !== position), position]
  const before = isOnTrail(flow, position) ? backStack.slice(0, placeIn(backStack, position)) : backStack
  // Whoever comes to another step than before the edit takes another way.
  const isKnown = validStepsOf(flow).includes(position)
  const visit = { position, validSteps: way, isRepeated: isKnown && !isOnTrail(flow, position) }
  const shown = tidy({ ...flow, backStack: [...before, visit], edited: isKnown ? edited : [] })
  return isKnown ? shown : forget(shown, position)
}

/**
 * To a step that a field names: Back leads from there to the steps before it, whatever was shown since. Where that is an
 * edit, the steps after it keep what they have sent.
 */
export function jumpToStep(flow: FlowProgress, position: number): FlowProgress {
  const { completedSteps, backStack } = flow
  if (completedSteps.includes(position)) return goToStep(flow, position)
  const isEdit = validStepsOf(flow).includes(position)
  const next = isOnTrail(flow, position)
    ? backStack.slice(0, placeIn(backStack, position) + 1)
    : goToStep({ ...flow, backStack: backStack.filter((visit) => visit.position < position) }, position).backStack
  const edited = isEdit ? [...backStack.filter((visit) => !next.includes(visit)), ...flow.edited] : []
  // An edit in the middle of another one belongs to it.
  const isRechosen = flow.edited.length > 0 && flow.isRechosen
  const changed = tidy({ ...flow, backStack: next, edited, isRechosen })
  // The step that shows isn't sent, so what it has sent at an earlier visit may be wrong by now.
  const shown = currentStep(flow)
  return isEdit && validStepsOf(changed).includes(shown) ? changed : forget(changed, shown)
}

/** Records are alike if they say the same. */
export const sameContent = (one: unknown, other: unknown) =>
  sameValue(one, other) || JSON.stringify(one) === JSON.stringify(other)

/** What a step sends, and the names of what the user has typed or chosen there. */
export type SentStep = Readonly<{ request: FormRequest; own: readonly string[] }>

/** Without PINs, codes and captchas. */
export const withoutProofs = (requests: FlowProgress['requests'], steps: Steps): FlowProgress['requests'] =>
  Object.fromEntries(
    Object.entries(requests).map(([number, request]) => [
      number,
      Object.fromEntries(Object.entries(request).filter(([name]) => !steps[Number(number) - 1]?.secretNames.has(name))),
    ]),
  )

/** An old answer counts no more if something else is sent. */
export function saveRequest(flow: FlowProgress, { request, own }: SentStep, steps: Steps): FlowProgress {
  const position = currentStep(flow)
  const number = position + 1
  const words = (sent: FormRequest = {}) => JSON.stringify(withoutProofs({ [number]: sent }, steps))
  const last = flow.requests[number]
  const isSame = !flow.backStack.at(-1)?.isRepeated && words(last) === words(request)
  const hasChosen = steps[position]?.choices.some((name) => !sameContent(last?.[name], request[name])) ?? false
  return {
    ...(isSame ? flow : forgetAnswers(flow, position)),
    isRechosen: flow.isRechosen || hasChosen,
    backStack: [...flow.backStack.slice(0, -1), { position, validSteps: validStepsOf(flow) }],
    requests: { ...flow.requests, [number]: request },
    own: { ...flow.own, [number]: own },
  }
}

export function saveAnswer(flow: FlowProgress, rule: string, answer: ApiResponse): FlowProgress {
  const position = currentStep(flow)
  const number = position + 1
  const id = readId(getValueUsingKey('data.transactionId', answer))
  return {
    ...flow,
    answers: { ...flow.answers, [number]: { ...flow.answers[number], [rule]: answer } },
    transactions: id ? [...flow.transactions, { position, id }] : flow.transactions,
  }
}

/** What Back does: one step earlier, out of the service, or home. */
export function stepBack(flow: FlowProgress, { steps }: Pick<FlowLayout, 'steps'>): FlowProgress | 'leave' | 'home' {
  const position = currentStep(flow)
  const step = steps[position]
  if (step?.backToRoot) return 'home'
  if (!step || position === 0 || step.isReceipt) return 'leave'
  const place = flow.backStack.slice(0, -1).findLastIndex((visit) => !steps[visit.position]?.ignoreOnBack)
  if (place < 0) return 'leave'
  // Those after it say nothing any more: the user may take another way.
  const back = tidy({ ...flow, backStack: flow.backStack.slice(0, place + 1), edited: [] })
  return goToStep(step.backToClear ? forget(back, position) : back, currentStep(back))
}

/** The order is over. The next steps may still say what was ordered, but nobody needs its PINs any more. */
export function closeOrder(flow: FlowProgress, steps: Steps): FlowProgress {
  const validSteps = [...new Set(heardSteps(flow))]
  return {
    ...flow,
    backStack: [...flow.backStack.slice(0, -1), { position: currentStep(flow), validSteps }],
    edited: [],
    completedSteps: validSteps,
    requests: withoutProofs(flow.requests, steps),
  }
}
