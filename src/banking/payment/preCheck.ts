import { getScreenAndParams } from '@/core/records/configured'
import { asText } from '@/core/values/convert'
import { merge } from '@/core/values/objects'
import type { PageConfiguration, ReadField, SavedData } from '@/forms/page/types'
import { createForwardRequest } from '@/forms/request/customRequests'
import { readFields } from '@/forms/request/readFields'

type Page = Pick<PageConfiguration, 'page_id' | 'page_submit_configuration'>

const bill = { serviceId: 'POSTPAID_BILL_ENQUIRY', productId: 'POSTPAID_BILL_ENQUIRY' }

/** What the bank is asked before a payment. `opener` is what the opening screen begins every request with. */
export const preCheckRequest = (
  page: Page,
  fields: readonly ReadField[],
  user: string,
  opener?: SavedData,
): SavedData =>
  merge(opener, {
    data: {
      page_id: page.page_id,
      ...readFields('check', fields, user),
      ...(page.page_submit_configuration.page_submit_url?.includes('billinquiry') && bill),
    },
  })

/** Where the request goes: to an address, straight to the next screen, or nowhere if the page names neither. */
export function preCheckTarget({ page_submit_configuration: submit }: Page) {
  const { page_submit_url: url = '', forward_request } = submit
  if (forward_request?.enabled && (url === '' || url === '/')) return 'forward'
  return url === '' ? undefined : { url }
}

/** The screen after the check, and what it gets of the request and of the answer. */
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
