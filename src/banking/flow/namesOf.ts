import type { SavedData } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import { shownStep } from './flow'
import type { Flow } from './flow'
import type { FlowNames } from './runRules'

type Opened = Readonly<{
  /** What the screen was opened with. */
  params: SavedData
  page_id: string
  userIdentifier: string
  previousData: SavedData
  page_title: string
  stepLength: number
  requestTransactionId: string
  onLoadAPICallResponse?: ApiResponse
}>

/** The flow under the names that the bank's configuration knows: "state.activeStep", "props.route.params.page_id". */
export const namesOf = (flow: Flow, { params, ...known }: Opened): FlowNames => ({
  state: {
    ...params,
    ...known,
    activeStep: shownStep(flow),
    stepStack: flow.trail,
    submittedSteps: flow.way.filter((position) => flow.requests[position + 1]),
    requestObjStepWise: flow.requests,
    responseObjStepWise: flow.answers,
  },
  props: { ...params, route: { params } },
})
