import type { Sent } from '@/banking/steps/rules'
import { readText } from '@/core/values/readers'
import { isRecord, readOwn } from '@/core/values/objects'

/** The step that was answered last. Some pages lead on without a request. */
export const lastAnswered = (sent: readonly Sent[]) => sent.findLast((step) => Object.hasOwn(step, 'data'))

/** The account that an answer is about: the first one in it. Without a number it is nobody's. */
export function accountIn(data: unknown) {
  const accounts = readOwn(data, 'UserAccount')
  const [account] = Array.isArray(accounts) ? (accounts as unknown[]) : []
  return isRecord(account) && readText(account.UserAccountIdentifier) ? account : undefined
}
