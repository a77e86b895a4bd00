import { readOwn } from '@/core/values/objects'
import { readData } from '@/core/values/readers'
import type { RequestMappingItem } from '@/forms/options/requestMapping'
import { callDynamicAPIwithRequestAndHeaders, mappedCall } from '@/forms/request/requestMapper'
import { UNWANTED } from '@/network/answer'
import { isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/moneyMoved'
import type { PreCheckRule } from './rules'
import type { FlowNames } from './runRules'

type Items = readonly RequestMappingItem[]

/** An order has one id, the screen's own: no record and no answer brings another one. */
const withOwnId = (items: Items = []): Items =>
  items.map((item) =>
    /(^|\.)requestTransactionId$/.test(item.key ?? '')
      ? { key: item.key, value: 'state.requestTransactionId', encrypt: item.encrypt }
      : item,
  )
const readable = (items: Items): Items => items.map((item) => ({ ...item, encrypt: false }))

/** Asks the bank what a rule says, with what the flow knows. Also gives the texts that the call has changed something by. */
export async function callRule({ preCheck = {} }: PreCheckRule, names: FlowNames) {
  const { url, method = '' } = preCheck
  const { activeStep, requestObjStepWise, responseObjStepWise, previousData } = names.state
  const [requestList, headerList] = [withOwnId(preCheck.request), withOwnId(preCheck.header)]
  const context = {
    classAlias: names,
    url,
    method,
    requestList,
    headerList,
    currentRequest: readData(readOwn(requestObjStepWise, String(Number(activeStep) + 1))),
    requestObjStepWise,
    responseObjStepWise,
    previousData,
  }
  const answer = await callDynamicAPIwithRequestAndHeaders(context)
  if (answer === UNWANTED || !isChange({ url, method })) return { answer, sent: '' }
  moneyMoved()
  const { request, headers } = mappedCall({
    ...context,
    requestList: readable(requestList),
    headerList: readable(headerList),
  })
  return { answer, sent: JSON.stringify([request, headers]) }
}
