import { readOwn } from '@/core/values/objects'
import { readData } from '@/core/values/readers'
import { callDynamicAPIwithRequestAndHeaders } from '@/forms/request/requestMapper'
import { UNWANTED } from '@/network/answer'
import { callAPI, isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/moneyMoved'
import { hasNoAmount } from '../payment/amounts'
import type { PreCheckRule } from './rules'
import type { FlowNames } from './runRules'

/**
 * Asks the bank what a rule says, with what the flow knows. Also tells whether the call has named this order. One
 * whose amount nobody can read isn't sent.
 */
export async function callRule({ preCheck = {} }: PreCheckRule, names: FlowNames, orderId: string) {
  const { url, method = '', request, header } = preCheck
  const { activeStep, requestObjStepWise, responseObjStepWise, previousData } = names.state
  let isOrdered = false
  let lacksAmount = false
  const answer = await callDynamicAPIwithRequestAndHeaders(
    {
      classAlias: names,
      url,
      method,
      requestList: request,
      headerList: header,
      currentRequest: readData(readOwn(requestObjStepWise, String(Number(activeStep) + 1))),
      requestObjStepWise,
      responseObjStepWise,
      previousData,
    },
    async (call) => {
      isOrdered = JSON.stringify(call.request).includes(orderId)
      lacksAmount = isOrdered && hasNoAmount(readData(readOwn(call.request, 'data')) ?? {})
      return lacksAmount ? UNWANTED : callAPI(call)
    },
  )
  if (answer !== UNWANTED && isChange({ url, method })) moneyMoved()
  return { answer, isOrdered, lacksAmount }
}
