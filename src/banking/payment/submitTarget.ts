import { readOwn } from '@/core/values/objects'
import { sameValue } from '@/forms/page/choices'
import { requestKey } from '@/forms/page/requestKey'
import type { PageConfiguration } from '@/forms/page/types'
import type { PaymentPage, Transaction } from './types'

type Submitted = Pick<PageConfiguration, 'page_submit_configuration'>
type Target = Readonly<{ url?: string; isDirectSuccessScreen?: boolean }>

/** Whether a page with this address sends nothing to the bank, and only passes its values to the next screen. */
export const isForwarded = ({ page_submit_configuration: submit }: Submitted, url = '') =>
  submit.forward_request?.enabled === true && (url === '' || url === '/')

/** Returns the address that the payment is sent to. It may depend on the value of a visible field. */
export function submitTarget(
  page: PaymentPage,
  { request, fieldValues }: Pick<Transaction, 'request' | 'fieldValues'>,
): Target {
  const { isDependentUrl, dependentUrl, ...submitted } = page.page_submit_configuration
  const { page_submit_url, isDirectSuccessScreen } = submitted
  if (!isDependentUrl) return { url: page_submit_url }
  const { fieldName, postUrl = [] } = dependentUrl ?? {}
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  if (!fieldName || !fields.some(({ options }) => options.name === fieldName)) return {}
  const value = readOwn(fieldValues, fieldName) ?? readOwn(request, requestKey(fieldName))
  return postUrl.find(({ key }) => sameValue(key, value)) ?? { url: page_submit_url, isDirectSuccessScreen }
}
