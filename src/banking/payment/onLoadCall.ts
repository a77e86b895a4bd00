import { logger } from '@/core/log/logger'
import { isRecord } from '@/core/values/objects'
import { readFlag, readList, readMembers, readRecord, readText } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isSendable, readMappingList } from '@/forms/options/requestMapping'
import type { SavedData } from '@/forms/page/types'
import { callDynamicAPIwithRequestAndHeaders } from '@/forms/request/requestMapper'
import type { RequestMappingContext } from '@/forms/request/requestMapper'
import { callAPI } from '@/network/callAPI'

const config = {
  url: readText,
  method: readText,
  request: readMappingList,
  header: readMappingList,
  keyMapping: readRecord({
    enabled: readFlag,
    mappedKeyList: readList(readRecord({ key: readText, map: readText })),
  }),
}

/** The call that a page sends to the bank when it opens. */
export type OnLoadAPICall = Read<typeof config>

/** Reads that call. Returns nothing if it is disabled or can't be sent. */
export const readOnLoadAPICall: Reader<OnLoadAPICall> = (value) => {
  const isEnabled = isRecord(value) && readFlag(value.enabled)
  const given = isEnabled && isRecord(value.config) ? value.config : {}
  const call = readMembers(config, given)
  if (isSendable(call, given)) return call
  logger(`checkOnLoadAPICall => ${isEnabled ? 'URL or Request Param list is empty' : 'Disabled'}`)
  return undefined
}

type Context = Readonly<{ savedData: SavedData; classAlias: RequestMappingContext['classAlias'] }>

/** Sends the call of a page that opens. It only reads, also with POST. */
export function checkOnLoadAPICall(
  { url, method = 'POST', request, header }: OnLoadAPICall,
  { savedData, classAlias }: Context,
) {
  logger('checkOnLoadAPICall => Initiated')
  return callDynamicAPIwithRequestAndHeaders(
    {
      url,
      method,
      requestList: request,
      headerList: header,
      currentRequest: savedData,
      previousData: savedData.previousData,
      classAlias,
    },
    (call) => callAPI({ ...call, changes: false }),
  )
}
