import type { SavedData } from '@/forms/page/types'
import { namesOfScreen } from '@/forms/request/namesOfScreen'
import type { ApiResponse } from '@/network/types'
import { shownStep, wayOf } from './flow'
import type { Flow } from './flow'
import type { FlowNames } from './runRules'

type Opened = Readonly<{
  /** What the screen was opened with. */
  params: SavedData
  geoLocation: string
  page_id: string
  userIdentifier: string
  previousData: SavedData
  page_title: string
  stepLength: number
  requestTransactionId: string
  onLoadAPICallResponse?: ApiResponse
}>

export const namesOf = (flow: Flow, { params, geoLocation, ...known }: Opened): FlowNames =>
  namesOfScreen(params, geoLocation, {
    ...known,
    activeStep: shownStep(flow),
    stepStack: flow.trail.map(({ position }) => position),
    submittedSteps: wayOf(flow).filter((position) => flow.requests[position + 1]),
    requestObjStepWise: flow.requests,
    responseObjStepWise: flow.answers,
  })
