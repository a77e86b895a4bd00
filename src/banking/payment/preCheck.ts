import { getScreenAndParams } from '@/core/records/configured'
import { asText } from '@/core/values/convert'
import { merge } from '@/core/values/objects'
import type { PageConfiguration, ReadField, SavedData } from '@/forms/page/types'
import { createForwardRequest } from '@/forms/request/customRequests'
import { readFields } from '@/forms/request/readFields'
import { isForwarded } from './submitTarget'

type Page = Pick<PageConfiguration, 'page_id' | 'page_submit_configuration'>

const bill = { serviceId: 'POSTPAID_BILL_ENQUIRY', productId: 'POSTPAID_BILL_ENQUIRY' }

/** The request of a check before a payment. `callerRequest` has the values that the previous screen adds to it. */
export const preCheckRequest = (
  page: Page,
  fields: readonly ReadField[],
  user: string,
  callerRequest?: SavedData,
): SavedData =>
  merge(callerRequest, {
    data: {
      page_id: page.page_id,
      ...readFields('check', fields, user),
      ...(page.page_submit_configuration.page_submit_url?.includes('billinquiry') && bill),
    },
  })

/** Where the check is sent: to an address, or "forward" to the next screen. Returns nothing if the page names neither. */
export function preCheckTarget(page: Page) {
  const { page_submit_url: url = '' } = page.page_submit_configuration
  if (isForwarded(page, url)) return 'forward'
  return url === '' ? undefined : { url }
}

/** The screen after the check, with the values that it gets from the request and the answer. */
export function screenAfterPreCheck({ page_submit_configuration: submit }: Page, request: SavedData, answer?: unknown) {
  const { screenName, paramsObj } = getScreenAndParams(submit.page_submit_on_mobile_success_url)
  return {
    screenName,
    params: {
      page_id: asText(paramsObj.page_id ?? ''),
      responseBindFromObject: createForwardRequest(submit.forward_request, request, answer ?? {}),
      fromScreen: 'PreCheckFormScreen',
    },
  }
}
