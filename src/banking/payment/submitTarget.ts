import { readOwn } from '@/core/values/objects'
import { sameValue } from '@/forms/page/choices'
import { requestKey } from '@/forms/page/requestKey'
import type { PaymentPage, Transaction } from './types'

type Target = Readonly<{ url?: string; isDirectSuccessScreen?: boolean }>

/** Where the payment is sent, which may depend on what a field in sight holds. */
export function submitTarget(page: PaymentPage, { request, hiddenRequest }: Transaction): Target {
  const { isDependentUrl, dependentUrl, ...submitted } = page.page_submit_configuration
  const { page_submit_url, isDirectSuccessScreen } = submitted
  if (!isDependentUrl) return { url: page_submit_url }
  const { fieldName, postUrl = [] } = dependentUrl ?? {}
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const field = fields.find(({ options }) => options.name === fieldName)
  if (!fieldName || !field) return {}
  // A switch that nobody has touched is off, and sends nothing.
  const untouched = field.input_type === 'switch' && !Object.hasOwn(hiddenRequest, fieldName) ? false : undefined
  const value = readOwn(request, requestKey(fieldName)) ?? untouched
  return postUrl.find(({ key }) => sameValue(key, value)) ?? { url: page_submit_url, isDirectSuccessScreen }
}
