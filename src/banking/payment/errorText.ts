import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { codeText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

/** Why the bank refused. Never empty. */
export function errorText(answer: ApiResponse): string {
  const read = (path: string) => readText(getValueUsingKey(path, answer))
  const own = read('data.additionalResponseCode') === '1' ? codeText(read('data.errCode')) : undefined
  const vendors = read('data.VendorResponse.VendorTransactionMessage')
  return own ?? vendors ?? codeText(answer.errCode) ?? text('error.message.serverError')
}
