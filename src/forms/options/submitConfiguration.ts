import { readFlag, readList, readLocalizedText, readRecord, readText, readType, readValue } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readFilter } from './choiceOptions'

const forwardRequest = {
  enabled: readFlag,
  /** Path to the part of the answer that is read. Without it, the whole answer is read. */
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
/** A different body for the request that submits the page. */
export type ExtraCustomRequestConfig = Read<typeof extraCustomRequest>

/** How the screen submits a page. */
export const submitConfiguration = {
  page_submit_url: readText,
  before_submit_url: readText,
  /** An empty route leads home. Without a route, the screen uses its own. */
  page_submit_on_success_url: readType,
  page_submit_on_mobile_success_url: readType,
  isDialog: readFlag,
  isDirectSuccessScreen: readFlag,
  /** The path depends on the value of a field. */
  isDependentUrl: readFlag,
  dependentUrl: readRecord({
    fieldName: readText,
    postUrl: readList(readRecord({ key: readValue, url: readText, isDirectSuccessScreen: readFlag })),
  }),
  /** The question to the user before the page is sent. */
  confirmDialog: readRecord({ enabled: readFlag, message: readText }),
  /** The text that the user sees while the request runs. */
  progressDialog: readRecord({ enabled: readFlag, message: readText }),
  forward_request: readForwardRequest,
  extra_custom_request: readRecord(extraCustomRequest),
}
