import { logger } from '@/core/log/logger'
import { judge } from '@/network/judge'
import { callDynamicAPIwithRequestAndHeaders } from '@/forms/request/requestMapper'
import type { SavedData } from '@/forms/page/types'
import type { OnLoadAPICallConfig } from './toPaymentPage'

type Context = Readonly<{ savedData: SavedData; userIdentifier: string }>

/** The one call that a page makes when it opens. Gives its answer if the bank accepted it. */
export async function checkOnLoadAPICall(
  { enabled, config = {} }: OnLoadAPICallConfig = {},
  { savedData, userIdentifier }: Context,
) {
  const { url, method = 'POST', request, header } = config
  if (!enabled || !url || !request) {
    logger(`checkOnLoadAPICall => ${enabled ? 'URL or Request Param list is empty' : 'Disabled'}`)
    return undefined
  }
  const answer = await callDynamicAPIwithRequestAndHeaders({
    url,
    method,
    requestList: request,
    headerList: header,
    currentRequest: savedData,
    classAlias: { state: { userIdentifier } },
  })
  return judge(answer, { isList: true }).accepted ? answer : undefined
}
