import { getScreenAndParams } from '@/core/records/configured'
import { createForwardRequest } from '@/forms/request/customRequests'
import type { SavedData } from '@/forms/page/types'
import type { PaymentPage } from './toPaymentPage'

/** Says that it is done, and how it went. */
export const RESULT_SCREEN = 'SuccessFailureScreen'

/** A screen to open. */
export type NextScreen = Readonly<{ screenName: string; params: SavedData }>

/** The screen that the page names for what follows, and what it gets to know of the payment. */
export function getRedirectionConfiguration(
  { page_submit_configuration: submitted }: PaymentPage,
  request: SavedData,
  answer?: unknown,
): NextScreen | undefined {
  const { forward_request, page_submit_on_mobile_success_url: route } = submitted
  const { screenName, paramsObj } = getScreenAndParams(route)
  if (!screenName) return undefined
  if (screenName === RESULT_SCREEN) return { screenName, params: paramsObj }
  // Some pages name its values as they stand in the body: "data.amount".
  const known = createForwardRequest(forward_request, { data: request, ...request }, answer)
  return { screenName, params: { responseBindFromObject: known, ...paramsObj } }
}
