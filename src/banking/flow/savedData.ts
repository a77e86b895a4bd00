import type { SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import { currentStep } from './flow'
import type { FlowProgress } from './flow'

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
  flow: FlowProgress,
  { loadResponse = {} as ApiResponse, ...context }: FlowContext,
  position = currentStep(flow),
): SavedData => ({
  ...context,
  loadResponse,
  request: flow.requests,
  response: flow.answers,
  ...flow.requests[position + 1],
})
