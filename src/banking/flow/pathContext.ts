import type { SavedData } from '@/forms/page/types'
import { screenPathContext } from '@/forms/request/screenPathContext'
import type { ApiResponse } from '@/network/types'
import { currentStep, validStepsOf } from './flow'
import type { FlowProgress } from './flow'
import type { PathContext } from './runRules'

type FlowValues = Readonly<{
  /** The parameters of the flow's screen. */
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

/** The data in which the flow's paths are read, such as "state.activeStep". */
export const flowPathContext = (flow: FlowProgress, { params, geoLocation, ...values }: FlowValues): PathContext =>
  screenPathContext(params, geoLocation, {
    ...values,
    activeStep: currentStep(flow),
    stepStack: flow.backStack.map(({ position }) => position),
    submittedSteps: validStepsOf(flow).filter((position) => flow.requests[position + 1]),
    requestObjStepWise: flow.requests,
    responseObjStepWise: flow.answers,
  })
