import { readFlag, readList, readLocalizedText, readRecord, readText, readType, readValue } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readFilter } from './choiceOptions'

const forwardRequest = {
  enabled: readFlag,
  /** Path of the part of the answer to read from; without it, the whole answer. */
  responseKey: readText,
  request: readList(
    readRecord({
      key: readText,
      value: readText,
      isFromResponse: readFlag,
      filter: readFilter,
      /** Paths by language. */
      isLanguageDependent: readRecord({ enabled: readFlag, value: readLocalizedText }),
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

/** How the screen submits a page. */
export const submitConfiguration = {
  page_submit_url: readText,
  before_submit_url: readText,
  /** An empty route leads home. Without one, the screen has its own. */
  page_submit_on_success_url: readType,
  page_submit_on_mobile_success_url: readType,
  isDialog: readFlag,
  isDirectSuccessScreen: readFlag,
  /** The path depends on a field's value. */
  isDependentUrl: readFlag,
  dependentUrl: readRecord({
    fieldName: readText,
    postUrl: readList(readRecord({ key: readValue, url: readText, isDirectSuccessScreen: readFlag })),
  }),
  /** Asked before the page is sent. */
  confirmDialog: readRecord({ enabled: readFlag, message: readText }),
  /** What the user reads meanwhile. */
  progressDialog: readRecord({ enabled: readFlag, message: readText }),
  forward_request: readForwardRequest,
  extra_custom_request: readRecord(extraCustomRequest),
}
