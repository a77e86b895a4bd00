import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readData } from '@/core/values/readers'
import type { RequestMappingItem } from '@/forms/options/requestMapping'
import { callDynamicAPIwithRequestAndHeaders, mappedCall } from '@/forms/request/requestMapper'
import { UNWANTED } from '@/network/answer'
import { callAPI, isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/refreshCounters'
import { IDEMPOTENCY_KEY } from '../payment/idempotencyKey'
import { isUnknownAmount } from '../payment/unknownAmount'
import type { PreCheckRule } from './rules'
import type { PathContext } from './runRules'

type Items = readonly RequestMappingItem[]

const hasName = (name: string, { key = '' }: RequestMappingItem) => key.split('.').at(-1) === name

/** Sends the order's own idempotency key, even if the bank's configuration reads it from a record or an answer. */
const withIdempotencyKey = (items: Items = []): Items =>
  items.map((item) =>
    hasName(IDEMPOTENCY_KEY, item) ? { key: item.key, value: `state.${IDEMPOTENCY_KEY}`, encrypt: item.encrypt } : item,
  )
const withoutEncryption = (items: Items): Items => items.map((item) => ({ ...item, encrypt: false }))

/**
 * Sends a rule's call to the bank, with values of the flow. `findEvidence` gets everything that a change sends, and
 * returns something if the call may move money. Such a call isn't sent if its amount is unknown (`lacksAmount`). The
 * returned `call` has no encrypted values.
 */
export async function callRule<Evidence>(
  { preCheck = {} }: PreCheckRule,
  pathContext: PathContext,
  findEvidence: (sent: string) => Evidence | undefined,
  send = callAPI,
) {
  const { url, method = '' } = preCheck
  const { activeStep, requestObjStepWise, responseObjStepWise, previousData } = pathContext.state
  const [requestList, headerList] = [withIdempotencyKey(preCheck.request), withIdempotencyKey(preCheck.header)]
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
  const readableCall = mappedCall({
    ...context,
    requestList: withoutEncryption(requestList),
    headerList: withoutEncryption(headerList),
  })
  const evidence = changes ? findEvidence(JSON.stringify([readableCall.request, readableCall.headers])) : undefined
  const amounts = requestList.filter((item) => hasName('amount', item))
  const isUnknown = ({ key }: RequestMappingItem) =>
    isUnknownAmount(getValueUsingKey(key, readOwn(readableCall.request, 'data')))
  const lacksAmount = evidence !== undefined && amounts.some(isUnknown)
  const answer = lacksAmount ? UNWANTED : await callDynamicAPIwithRequestAndHeaders(context, send)
  if (answer !== UNWANTED && changes) moneyMoved()
  return { answer, call: readableCall, evidence, hasAmount: amounts.length > 0, lacksAmount }
}
