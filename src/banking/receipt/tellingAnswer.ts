import { isObjectEmpty, isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import type { Transaction } from '../payment/types'

/** Names of how a call has ended, of its id, and of what is in the wallet. None of it holds after the next call. */
const passing = /status|state$|result|message|(response|err(or)?)code|transactionid|balance|available|unused|closing/i

/** What names the order: to whom, for what, at which fee. */
function orderIn(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(orderIn)
  if (!isRecord(value)) return value
  const members = Object.entries(value).filter(([name]) => !passing.test(name))
  return Object.fromEntries(members.map(([name, member]) => [name, orderIn(member)]))
}

/**
 * What the bank says of the payment. An answer that got lost, or a refusal, may hold no data; then the order is still
 * named by what the bank had answered before the payment.
 */
export function tellingAnswer({ answer, summary }: Transaction): ApiResponse | undefined {
  if (!answer) return summary
  return isObjectEmpty(answer.data) && isRecord(summary?.data) ? { ...answer, data: orderIn(summary.data) } : answer
}

/** What the bank calls the payment in its own answer, or before it in the summary. "" if it hasn't said so. */
export const receiptIdOf = (transaction: Transaction) =>
  readText(getValueUsingKey('data.transactionId', tellingAnswer(transaction))) ?? ''
