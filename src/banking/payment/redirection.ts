import { getScreenAndParams } from '@/core/records/configured'
import { createForwardRequest } from '@/forms/request/customRequests'
import type { SavedData } from '@/forms/page/types'
import type { PaymentPage } from './toPaymentPage'

/** The screen that shows the result of a payment. */
export const RESULT_SCREEN = 'SuccessFailureScreen'

/** A screen to open, with its parameters. */
export type NextScreen = Readonly<{ screenName: string; params: SavedData }>

/** The next screen that the page names, with the values that it gets from the payment. */
export function getRedirectionConfiguration(
  { page_submit_configuration: submitted }: PaymentPage,
  request: SavedData,
  answer?: unknown,
): NextScreen | undefined {
  const { forward_request, page_submit_on_mobile_success_url: route } = submitted
  const { screenName, paramsObj } = getScreenAndParams(route)
  if (!screenName) return undefined
  if (screenName === RESULT_SCREEN) return { screenName, params: paramsObj }
  // Some pages write a value's path as in the body of the request: "data.amount".
  const known = createForwardRequest(forward_request, { data: request, ...request }, answer)
  return { screenName, params: { responseBindFromObject: known, ...paramsObj } }
}
