import type { SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import { currentStep } from './flow'
import type { FlowProgress } from './flow'

/** The values that a flow has beside the requests and answers of its steps. */
export type FlowContext = Readonly<{
  /** Latitude and longitude, separated by a space. */
  geoLocation: string
  UserAccount?: unknown
  serviceName: string
  /** The values that the previous screen has passed to the flow. */
  previousData: SavedData
  /** The answer to the flow's own call. */
  loadResponse?: ApiResponse
}>

/** The values that the fields of a step read by path. The step's own last request takes precedence. */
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
