import { readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'

const forwardRequest = {
  enabled: readFlag,
  /** Path of the part of the answer to read from; without it, the whole answer. */
  responseKey: readText,
  request: readList(
    readRecord({
      key: readText,
      value: readText,
      isFromResponse: readFlag,
      filter: readList(readRecord({ key: readText, value: readText })),
      isLanguageDependent: readRecord({ enabled: readFlag, value: readText }),
    }),
  ),
}
export const readForwardRequest = readRecord(forwardRequest)
/** Values for the next screen. */
export type ForwardRequestConfig = Read<typeof forwardRequest>

const extraCustomRequest = {
  enabled: readFlag,
  request: readList(readRecord({ key: readText, value: readText, bind_params: readList(readText) })),
}
/** Another shape of the request for the submit call. */
export type ExtraCustomRequestConfig = Read<typeof extraCustomRequest>

/** An empty route leads home. Without one, the screen has its own. */
const readRoute: Reader<string> = (value) => (typeof value === 'string' ? value : undefined)

/** How the screen submits a page. */
export const submitConfiguration = {
  page_submit_url: readText,
  before_submit_url: readText,
  page_submit_on_success_url: readRoute,
  page_submit_on_mobile_success_url: readRoute,
  isDialog: readFlag,
  isDirectSuccessScreen: readFlag,
  /** The path depends on a field's value. */
  isDependentUrl: readFlag,
  dependentUrl: readRecord({
    fieldName: readText,
    postUrl: readList(readRecord({ key: readText, url: readText, isDirectSuccessScreen: readFlag })),
  }),
  /** Asked before the page is sent. */
  confirmDialog: readRecord({ enabled: readFlag, message: readText }),
  /** What the user reads meanwhile. */
  progressDialog: readRecord({ enabled: readFlag, message: readText }),
  forward_request: readForwardRequest,
  extra_custom_request: readRecord(extraCustomRequest),
}
