import { asText } from '@/core/values/convert'
import { logger } from '@/core/log/logger'
import { getValueUsingKey } from '@/core/values/paths'
import { encryptAES } from '@/core/secrets/protection'
import { isEmpty } from '@/core/values/validators'
import { isObjectEmpty, isRecord, overlay, readOwn } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { AppConfig, getAuthorizationToken } from '@/platform/app/build'
import type { RequestMappingItem } from '../options/requestMapping'
import { placeValue } from '../page/placeValue'
import type { SavedData } from '../page/types'

type Data = Readonly<Record<string, unknown>>

export type RequestMappingContext = Readonly<{
  /** The screen's data for paths that begin with "state" or "props". */
  classAlias?: Readonly<{ state?: Data; props?: Data }>
  url?: string
  method?: string
  requestList?: readonly RequestMappingItem[]
  headerList?: readonly RequestMappingItem[]
  currentRequest?: Data
  /** The request of each submitted step; the first step is 1. */
  requestObjStepWise?: unknown
  /** The answers of each step, by the index of their rule. */
  responseObjStepWise?: unknown
  previousData?: unknown
  loadResponse?: unknown
}>

/** `undefined`, or the value to write. An undefined value is written only under a plain key of the current request. */
type Found = readonly [value: unknown] | undefined

const present = (value: unknown): Found => (value === undefined ? undefined : [value])
const pathOf = ({ value }: RequestMappingItem) => asText(value ?? '')
/**
 * These words stand for the app's own records only at the beginning of a path, or of a part of it. Further on, they
 * are members of an answer or of a field.
 */
const readsAnswers = (path: string) => /(^|[|{])(response\.|previousData\b|loadResponse\b)/.test(path)
const readsRequests = (path: string) => /(^|[|{])request\./.test(path)
const readsOpener = (path: string) => /(^|[|{])previousData\b/.test(path)
const at = (data: unknown, ...keys: readonly (string | undefined)[]) =>
  keys.reduce<unknown>((holder, key) => readOwn(holder, key ?? ''), data)

function createReader(context: RequestMappingContext) {
  const { classAlias = {}, method, currentRequest = {} } = context
  const { requestObjStepWise, responseObjStepWise, previousData = {}, loadResponse = {} } = context
  const lookup: SavedData = { request: requestObjStepWise, response: responseObjStepWise, loadResponse, previousData }

  function fromResponse(item: RequestMappingItem): Found {
    const { value = '', stepIndex, ruleIndex, useAsDefault } = item
    const path = pathOf(item)
    const answer = stepIndex && ruleIndex ? at(responseObjStepWise, stepIndex, ruleIndex) : undefined
    const found = getValueUsingKey(path, readsAnswers(path) ? lookup : answer)
    return present(isEmpty(found) && useAsDefault ? value : found)
  }

  /** The request of an earlier step, or of all steps. */
  function stepSource(path: string, stepIndex: string | undefined): unknown {
    const step = at(requestObjStepWise, stepIndex)
    if (readsRequests(path)) return lookup
    if (isRecord(step) && !isObjectEmpty(step)) return step
    return readsOpener(path) ? lookup : {}
  }

  function fromCurrent(path: string, key: string): Found {
    if (/^(state|props)\./.test(path)) return present(getValueUsingKey(path, classAlias))
    const found = getValueUsingKey(path, currentRequest)
    return key.includes('.') ? present(found) : [found]
  }

  /** Also returns the data that fill the names in the item's key. */
  return function read(item: RequestMappingItem): { found: Found; names: unknown } {
    const { key = '', value = '', isFromResponse, useAsDefault, stepIndex, useBasicToken } = item
    const path = pathOf(item)
    const names = currentRequest
    const user = classAlias.state?.userIdentifier
    // The key "{kind}Amount" needs the value of "kind".
    const lacksName = Array.from(key.matchAll(/\{([^{}]+)\}/g)).some(([, name]) => at(names, name) === undefined)

    if (useBasicToken) return { found: [getAuthorizationToken(method)], names }
    if (key === 'userIdentifier' && path === '' && !isEmpty(user)) return { found: [user], names }
    if (isFromResponse && !lacksName) return { found: fromResponse(item), names }
    if (!isFromResponse && useAsDefault) return { found: [value], names }
    if (stepIndex !== undefined || readsRequests(path) || readsOpener(path)) {
      const source = stepSource(path, stepIndex)
      return { found: present(getValueUsingKey(path, source)), names: overlay(source, names) }
    }
    return { found: lacksName ? undefined : fromCurrent(path, key), names }
  }
}

/** The record that `requestList` describes: a body, or with a method the headers. */
export function createRequestObject(context: RequestMappingContext): { data: Data } {
  logger(`createRequestObject => Generating ${isEmpty(context.method) ? 'request' : 'header'}`)
  const read = createReader(context)
  const data = (context.requestList ?? []).reduce<Data>((record, item) => {
    if (item.key === undefined) return record
    const { found, names } = read(item)
    if (!found) return record
    const value = item.encrypt ? encryptAES(found[0], AppConfig) : found[0]
    const isToken = item.key === 'authorization' && !item.useBasicToken && item.value !== undefined && !isEmpty(value)
    return placeValue(record, item.key, isToken ? `Bearer ${asText(value)}` : value, names)
  }, {})
  return { data }
}

/** The request that the bank's configuration describes. */
export function mappedCall(context: RequestMappingContext): ApiCallOptions {
  const { url, method = 'GET', headerList } = context
  const request = createRequestObject({ ...context, method: undefined })
  const { data: headers } = createRequestObject({ ...context, method, requestList: headerList })
  return { url, method, request, headers }
}

/** Sends a request that the bank has configured. A screen can pass its own function to send it. */
export function callDynamicAPIwithRequestAndHeaders(context: RequestMappingContext, ask = callAPI) {
  const call = mappedCall(context)
  logger(`callDynamicAPIwithRequestAndHeaders => Calling api with ${call.url}, Method : ${call.method}`)
  return ask(call)
}
