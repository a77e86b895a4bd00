import { getValueUsingKey } from '@/core/values/paths'
import { readData, readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { sameValue } from '@/forms/page/choices'
import type { FormRequest } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

/** One time that a step was visible. */
type Visit = Readonly<{
  position: number
  /**
   * The steps whose requests and answers count, in the order of the user's visits; the last one is this step. A rule
   * may have led back from some of them, so Back doesn't lead to each.
   */
  validSteps: readonly number[]
  /** A rule had led back from this step before, so its old answers may be about other values. */
  isRepeated?: boolean
}>

/**
 * How far the user has come in a service of several steps. The functions below return a changed copy. Positions count
 * from 0, the bank's step numbers from 1.
 */
export type FlowProgress = Readonly<{
  /** The steps that Back leads to. The last one is visible. */
  backStack: readonly Visit[]
  /** The steps after the one that the user has gone back to edit. They count again when the user comes to them. */
  afterEdit: readonly Visit[]
  /** The edit has changed a choice, so the steps that the user skips now don't count any more. */
  hasNewChoice: boolean
  /** The last request of each step, by step number. */
  requests: Readonly<Record<number, FormRequest>>
  /** For each step number, the names of the values that the user has typed or chosen. */
  enteredNames: Readonly<Record<number, readonly string[]>>
  /** The bank's answers, by step number and then by the name of the rule that has asked. */
  answers: Readonly<Record<number, Readonly<Record<string, ApiResponse>>>>
  /** The transaction ids in these answers, the newest last. */
  transactions: readonly Readonly<{ position: number; rule: string; id: Id }>[]
}>

/** Starts a service at this step. */
export const beginFlow = (position: number): FlowProgress => ({
  backStack: [{ position, validSteps: [position] }],
  afterEdit: [],
  hasNewChoice: false,
  requests: {},
  enteredNames: {},
  answers: {},
  transactions: [],
})

export const currentStep = ({ backStack }: FlowProgress) => backStack.at(-1)?.position ?? 0
export const validStepsOf = ({ backStack }: FlowProgress) => backStack.at(-1)?.validSteps ?? []
const indexIn = (visits: readonly Visit[], position: number) => visits.findIndex((visit) => visit.position === position)
export const isOnBackStack = ({ backStack }: FlowProgress, position: number) => indexIn(backStack, position) >= 0

const newestTransaction = (flow: FlowProgress) =>
  flow.transactions.findLast(({ position }) => validStepsOf(flow).includes(position))
/** The newest transaction id. The bank finds the OTP that the user waits for by this id. */
export const awaitedId = (flow: FlowProgress) => newestTransaction(flow)?.id

type IsKept = (position: number) => boolean
const pickSteps = <Value>(record: Readonly<Record<number, Value>>, isKept: IsKept): Readonly<Record<number, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([number]) => isKept(Number(number) - 1)))

/** Removes the requests and answers of all other steps. */
const keepSteps = (flow: FlowProgress, isKept: IsKept, requests = pickSteps(flow.requests, isKept)): FlowProgress => ({
  ...flow,
  requests,
  answers: pickSteps(flow.answers, isKept),
  transactions: flow.transactions.filter(({ position }) => isKept(position)),
})
const forgetStep = (flow: FlowProgress, position: number) => keepSteps(flow, (one) => one !== position)
const forgetAnswers = (flow: FlowProgress, position: number) =>
  keepSteps(flow, (one) => one !== position, flow.requests)

/** Removes the requests and answers of the steps that don't count any more. */
function forgetOutdatedSteps(flow: FlowProgress) {
  const counted = [...validStepsOf(flow), ...flow.afterEdit.flatMap(({ validSteps }) => validSteps)]
  return keepSteps(flow, (position) => counted.includes(position))
}

/** Shows a step: the next one, or an earlier one that a rule leads back to. */
export function goToStep(flow: FlowProgress, position: number): FlowProgress {
  const { afterEdit, backStack } = flow
  if (position === backStack.at(-1)?.position) return flow
  // After an edit, the old steps count again, unless a new choice has led past one of them.
  const next = indexIn(afterEdit, position) + 1
  if (next === 1 || (next > 1 && !flow.hasNewChoice)) {
    const back = { ...flow, backStack: [...backStack, ...afterEdit.slice(0, next)], afterEdit: afterEdit.slice(next) }
    // The old answers of this step may be about values that the user has edited since.
    return forgetAnswers(back, position)
  }
  const validSteps = [...validStepsOf(flow).filter((one) => one !== position), position]
  const before = isOnBackStack(flow, position) ? backStack.slice(0, indexIn(backStack, position)) : backStack
  const isKnown = validStepsOf(flow).includes(position)
  const visit = { position, validSteps, isRepeated: isKnown && !isOnBackStack(flow, position) }
  // The user goes another way now, so the steps that followed before the edit don't count any more.
  const shown = forgetOutdatedSteps({ ...flow, backStack: [...before, visit], afterEdit: [] })
  return isKnown ? shown : forgetStep(shown, position)
}

/**
 * Shows the step that a link in a form names. Back then leads to the steps before it. If the user has been there
 * before, they edit it, and the steps after it keep their requests.
 */
export function jumpToStep(flow: FlowProgress, position: number): FlowProgress {
  const { backStack } = flow
  const isEdit = validStepsOf(flow).includes(position)
  const next = isOnBackStack(flow, position)
    ? backStack.slice(0, indexIn(backStack, position) + 1)
    : goToStep({ ...flow, backStack: backStack.filter((visit) => visit.position < position) }, position).backStack
  const afterEdit = isEdit ? [...backStack.filter((visit) => !next.includes(visit)), ...flow.afterEdit] : []
  // An edit during another edit belongs to that one.
  const hasNewChoice = flow.afterEdit.length > 0 && flow.hasNewChoice
  const changed = forgetOutdatedSteps({ ...flow, backStack: next, afterEdit, hasNewChoice })
  // The user leaves the current step without sending it, so its request from an earlier visit may be outdated.
  const shown = currentStep(flow)
  return isEdit && validStepsOf(changed).includes(shown) ? changed : forgetStep(changed, shown)
}

/** Compares two values of a request. Records are the same if their members are. */
export const sameContent = (one: unknown, other: unknown) =>
  sameValue(one, other) || JSON.stringify(one) === JSON.stringify(other)

/** A step's request, and the names of the values in it that the user has typed or chosen. */
export type SentStep = Readonly<{ request: FormRequest; enteredNames: readonly string[] }>

/** The requests without PINs, OTPs and captchas. */
export const requestsWithoutSecrets = (requests: FlowProgress['requests'], steps: Steps): FlowProgress['requests'] =>
  Object.fromEntries(
    Object.entries(requests).map(([number, request]) => [
      number,
      Object.fromEntries(Object.entries(request).filter(([name]) => !steps[Number(number) - 1]?.secretNames.has(name))),
    ]),
  )

/** Saves the request of the current step. If it differs from the last one, the old answers of the step are removed. */
export function saveRequest(flow: FlowProgress, { request, enteredNames }: SentStep, steps: Steps): FlowProgress {
  const position = currentStep(flow)
  const number = position + 1
  const contentOf = (sent: FormRequest = {}) => JSON.stringify(requestsWithoutSecrets({ [number]: sent }, steps))
  const last = flow.requests[number]
  const isSame = !flow.backStack.at(-1)?.isRepeated && contentOf(last) === contentOf(request)
  const hasChosen = steps[position]?.choices.some((name) => !sameContent(last?.[name], request[name])) ?? false
  return {
    ...(isSame ? flow : forgetAnswers(flow, position)),
    hasNewChoice: flow.hasNewChoice || hasChosen,
    backStack: [...flow.backStack.slice(0, -1), { position, validSteps: validStepsOf(flow) }],
    requests: { ...flow.requests, [number]: request },
    enteredNames: { ...flow.enteredNames, [number]: enteredNames },
  }
}

/** Saves the bank's answer to a rule of a step. */
export function saveAnswer(
  flow: FlowProgress,
  rule: string,
  answer: ApiResponse,
  position = currentStep(flow),
): FlowProgress {
  const number = position + 1
  const id = readId(getValueUsingKey('data.transactionId', answer))
  return {
    ...flow,
    answers: { ...flow.answers, [number]: { ...flow.answers[number], [rule]: answer } },
    transactions: id ? [...flow.transactions, { position, rule, id }] : flow.transactions,
  }
}

/** Saves the new transaction id of an OTP that the bank has sent again, in place of the old one. */
export function renewAwaitedId(flow: FlowProgress, transactionId: Id): FlowProgress {
  const { position = 0, rule = '' } = newestTransaction(flow) ?? {}
  const answer = flow.answers[position + 1]?.[rule]
  const data = { ...readData(answer?.data), transactionId }
  return answer ? saveAnswer(flow, rule, { ...answer, data }, position) : flow
}

/** Goes back to the last step that Back doesn't skip. Returns "leave" or "home" if Back leaves the service. */
export function stepBack(flow: FlowProgress, { steps }: Pick<FlowLayout, 'steps'>): FlowProgress | 'leave' | 'home' {
  const position = currentStep(flow)
  const step = steps[position]
  if (step?.backToRoot) return 'home'
  if (!step || position === 0 || step.isReceipt) return 'leave'
  const index = flow.backStack.slice(0, -1).findLastIndex((visit) => !steps[visit.position]?.ignoreOnBack)
  if (index < 0) return 'leave'
  // The steps after it don't count any more, since the user may go on to other ones.
  const back = forgetOutdatedSteps({ ...flow, backStack: flow.backStack.slice(0, index + 1), afterEdit: [] })
  return step.backToClear ? forgetStep(back, position) : back
}

/**
 * Shows the step to which a refusal leads. If the user has been there before, they correct it as in an edit, and steps that they
 * skip this time send nothing. The bank's answers stay, since they may say why it has refused.
 */
export function goAfterRefusal(flow: FlowProgress, position: number): FlowProgress {
  if (!isOnBackStack(flow, position)) return goToStep(flow, position)
  const back = jumpToStep(flow, position)
  const requests = pickSteps(back.requests, (one) => validStepsOf(back).includes(one))
  return { ...back, requests, answers: flow.answers }
}

/** Lets Back lead from the current step right to this earlier one. Those in between still count. */
export function skipOnBack(flow: FlowProgress, position: number): FlowProgress {
  const { backStack } = flow
  const index = indexIn(backStack, position)
  return { ...flow, backStack: backStack.filter((visit, at) => at <= index || visit === backStack.at(-1)) }
}

/** The last step in which the user has typed a PIN or an OTP, or only a PIN, or -1. Later steps may send it. */
export const proofStep = (flow: FlowProgress, steps: Steps, kind: 'proofs' | 'pins' = 'proofs') =>
  steps.findLastIndex(
    (step, position) =>
      isOnBackStack(flow, position) && step[kind].some((name) => flow.enteredNames[position + 1]?.includes(name)),
  )

/** This step, and all that may follow it, apart from those that the user has come by. */
export function stepsFrom(flow: FlowProgress, steps: Steps, position: number) {
  const found = new Set([position])
  for (const one of found) for (const next of steps[one]?.next ?? []) if (!isOnBackStack(flow, next)) found.add(next)
  return [...found].flatMap((one) => steps[one] ?? [])
}

/**
 * Starts another order at this step, after a receipt. The requests and answers of the steps before it still count, but not
 * their PINs.
 */
export function startNextOrder(flow: FlowProgress, position: number, steps: Steps): FlowProgress {
  const validSteps = validStepsOf(flow)
  const before = flow.backStack.filter((visit) => validSteps.indexOf(visit.position) < validSteps.indexOf(position))
  const visit = { position, validSteps: [...before.map((one) => one.position), position] }
  const next = {
    ...flow,
    backStack: [...before, visit],
    afterEdit: [],
    requests: requestsWithoutSecrets(flow.requests, steps),
  }
  return forgetStep(forgetOutdatedSteps(next), position)
}
