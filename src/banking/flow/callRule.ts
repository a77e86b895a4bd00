import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readData } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { RequestMappingItem } from '@/forms/options/requestMapping'
import { callDynamicAPIwithRequestAndHeaders, mappedCall } from '@/forms/request/requestMapper'
import { isLost, staticResponseObj, UNWANTED } from '@/network/answer'
import { callAPI, isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/refreshCounters'
import { isUnknownAmount } from '../payment/unknownAmount'
import type { PreCheckRule } from './rules'
import type { PathContext } from './runRules'

type Items = readonly RequestMappingItem[]

const hasName = (name: string, { key = '' }: RequestMappingItem) => key.split('.').at(-1) === name

const withoutEncryption = (items: Items): Items => items.map((item) => ({ ...item, encrypt: false }))

/**
 * Sends a rule's call to the bank, with values of the flow. A change isn't sent if its amount is unknown,
 * or missing in the answer that should have it (`lacksAmount`). The returned `call` has no encrypted values.
 */
export async function callRule({ preCheck = {} }: PreCheckRule, pathContext: PathContext, send = callAPI) {
  const { url, method = '', request: requestList = [], header: headerList = [] } = preCheck
  const { activeStep, requestObjStepWise, responseObjStepWise, previousData } = pathContext.state
  const context = {
    classAlias: pathContext,
    url,
    method,
    requestList,
    headerList,
    currentRequest: readData(readOwn(requestObjStepWise, String(Number(activeStep) + 1))),
    requestObjStepWise,
    responseObjStepWise,
    previousData,
  }
  const changes = isChange({ url, method })
  const call = mappedCall({
    ...context,
    requestList: withoutEncryption(requestList),
    headerList: withoutEncryption(headerList),
  })
  const isUnknown = ({ key, isFromResponse }: RequestMappingItem) => {
    const amount = getValueUsingKey(key, readOwn(call.request, 'data'))
    return isUnknownAmount(amount) || (isFromResponse && isEmpty(amount))
  }
  const lacksAmount = changes && requestList.some((item) => hasName('amount', item) && isUnknown(item))
  if (lacksAmount) return { answer: UNWANTED, call, lacksAmount }
  const answer = await callDynamicAPIwithRequestAndHeaders(context, send)
  if (answer !== UNWANTED && changes) moneyMoved()
  // A read can be repeated without harm, so it isn't in doubt after a time-out.
  return { answer: isLost(answer) && !changes ? staticResponseObj() : answer, call, lacksAmount }
}
