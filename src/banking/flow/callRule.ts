import { readOwn } from '@/core/values/objects'
import { readData } from '@/core/values/readers'
import { callDynamicAPIwithRequestAndHeaders } from '@/forms/request/requestMapper'
import { UNWANTED } from '@/network/answer'
import { isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/moneyMoved'
import type { PreCheckRule } from './rules'
import type { FlowNames } from './runRules'

/** Asks the bank what a rule says, with what the flow knows. */
export async function callRule({ preCheck = {} }: PreCheckRule, names: FlowNames) {
  const { url, method = '', request, header } = preCheck
  const { activeStep, requestObjStepWise, responseObjStepWise, previousData } = names.state
  const answer = await callDynamicAPIwithRequestAndHeaders({
    classAlias: names,
    url,
    method,
    requestList: request,
    headerList: header,
    currentRequest: readData(readOwn(requestObjStepWise, String(Number(activeStep) + 1))),
    requestObjStepWise,
    responseObjStepWise,
    previousData,
  })
  if (answer !== UNWANTED && isChange({ url, method })) moneyMoved()
  return answer
}
