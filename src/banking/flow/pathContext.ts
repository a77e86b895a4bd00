import type { SavedData } from '@/forms/page/types'
import { screenPathContext } from '@/forms/request/screenPathContext'
import type { ApiResponse } from '@/network/types'
import { currentStep, validStepsOf } from './flow'
import type { FlowProgress } from './flow'
import type { PathContext } from './runRules'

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

export const flowPathContext = (flow: FlowProgress, { params, geoLocation, ...known }: Opened): PathContext =>
  screenPathContext(params, geoLocation, {
    ...known,
    activeStep: currentStep(flow),
    stepStack: flow.backStack.map(({ position }) => position),
    submittedSteps: validStepsOf(flow).filter((position) => flow.requests[position + 1]),
    requestObjStepWise: flow.requests,
    responseObjStepWise: flow.answers,
  })
