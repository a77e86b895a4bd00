import type { Sent } from '@/banking/steps/rules'
import { readText } from '@/core/values/readers'
import { isRecord, readOwn } from '@/core/values/objects'

/** The last step that the bank has answered. Some steps send no request. */
export const lastAnswered = (sent: readonly Sent[]) => sent.findLast((step) => Object.hasOwn(step, 'data'))

/** The first account in an answer. An account without a number is ignored. */
export function accountIn(data: unknown) {
  const accounts = readOwn(data, 'UserAccount')
  const [account] = Array.isArray(accounts) ? (accounts as unknown[]) : []
  return isRecord(account) && readText(account.UserAccountIdentifier) ? account : undefined
}
