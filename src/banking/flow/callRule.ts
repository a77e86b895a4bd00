import { isRecord, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readData } from '@/core/values/readers'
import type { RequestMappingItem } from '@/forms/options/requestMapping'
import { callDynamicAPIwithRequestAndHeaders, mappedCall } from '@/forms/request/requestMapper'
import { UNWANTED } from '@/network/answer'
import { callAPI, isChange } from '@/network/callAPI'
import { moneyMoved } from '@/store/moneyMoved'
import { hasNoAmount } from '../payment/amounts'
import { OWN_ID } from '../payment/ownId'
import type { PreCheckRule } from './rules'
import type { PathContext } from './runRules'

type Items = readonly RequestMappingItem[]

const isNamed = (name: string, { key = '' }: RequestMappingItem) => key.split('.').at(-1) === name

/** An order has one id, the screen's own: no record and no answer brings another one. */
const withOwnId = (items: Items = []): Items =>
  items.map((item) =>
    isNamed(OWN_ID, item) ? { key: item.key, value: `state.${OWN_ID}`, encrypt: item.encrypt } : item,
  )
const readable = (items: Items): Items => items.map((item) => ({ ...item, encrypt: false }))

/**
 * Asks the bank what a rule says, with what the flow knows. `proofIn` tells by all texts of a change whether money may
 * move by it. A payment whose amount nobody can read isn't sent. Also gives the call, with nothing encrypted.
 */
export async function callRule<Proof>(
  { preCheck = {} }: PreCheckRule,
  names: PathContext,
  proofIn: (sent: string) => Proof | undefined,
  ask = callAPI,
) {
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
  const changes = isChange({ url, method })
  const plain = mappedCall({ ...context, requestList: readable(requestList), headerList: readable(headerList) })
  const proof = changes ? proofIn(JSON.stringify([plain.request, plain.headers])) : undefined
  const amounts = requestList.filter((item) => isNamed('amount', item))
  const requests = Object.values(readData(requestObjStepWise) ?? {}).filter(isRecord)
  const isUnreadable = ({ key }: RequestMappingItem) =>
    hasNoAmount(getValueUsingKey(key, readOwn(plain.request, 'data')), requests)
  const lacksAmount = proof !== undefined && amounts.some(isUnreadable)
  const answer = lacksAmount ? UNWANTED : await callDynamicAPIwithRequestAndHeaders(context, ask)
  if (answer !== UNWANTED && changes) moneyMoved()
  return { answer, call: plain, proof, lacksAmount }
}
