import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { FormRequest, SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { FlowLayout } from './layout'

/** How far a service of several steps has come. Positions count from 0, the bank's step numbers from 1. */
export type Flow = Readonly<{
  /** The steps as they were shown. The last one shows. */
  trail: readonly number[]
  submitted: ReadonlySet<number>
  /** What each step sent, by its number. */
  requests: Readonly<Record<number, FormRequest>>
  /** What the bank said to it, by the names of its rules. */
  answers: Readonly<Record<number, Readonly<Record<string, ApiResponse>>>>
  /** The newest one that an answer has named: of the code that the user waits for. */
  transactionId?: string
}>

export const beginFlow = (position: number): Flow => ({
  trail: [position],
  submitted: new Set(),
  requests: {},
  answers: {},
})

/** Those whose forms are kept. One that is left before it was sent starts afresh. */
export const keptSteps = ({ trail, submitted }: Flow) => [...new Set([...trail, ...submitted])]

export const shownStep = ({ trail }: Flow) => trail.at(-1) ?? 0

/** A step that was shown before is gone back to. */
export function showStep(flow: Flow, position: number): Flow {
  const place = flow.trail.indexOf(position)
  return { ...flow, trail: [...(place < 0 ? flow.trail : flow.trail.slice(0, place)), position] }
}

/** To a step that a field names: Back leads from there to the steps before it, whatever was shown since. */
export const changeStep = (flow: Flow, position: number): Flow =>
  showStep({ ...flow, trail: flow.trail.filter((shown) => shown < position) }, position)

export function submitStep(flow: Flow, request: FormRequest): Flow {
  const position = shownStep(flow)
  return {
    ...flow,
    submitted: new Set([...flow.submitted, position]),
    requests: { ...flow.requests, [position + 1]: request },
  }
}

export function keepAnswer(flow: Flow, rule: string, answer: ApiResponse): Flow {
  const number = shownStep(flow) + 1
  const transactionId = readText(getValueUsingKey('data.transactionId', answer)) ?? flow.transactionId
  return { ...flow, transactionId, answers: { ...flow.answers, [number]: { ...flow.answers[number], [rule]: answer } } }
}

const without = <Value>(record: Readonly<Record<number, Value>>, key: number): Readonly<Record<number, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([name]) => name !== String(key)))

/** The step has never been sent. */
function forget({ submitted, requests, answers, ...flow }: Flow, position: number): Flow {
  return {
    ...flow,
    submitted: new Set([...submitted].filter((one) => one !== position)),
    requests: without(requests, position + 1),
    answers: without(answers, position + 1),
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
  if (trail.length === 0) return 'leave'
  return { ...(step.backToClear ? forget(flow, position) : flow), trail }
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
