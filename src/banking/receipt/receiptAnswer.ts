import { isObjectEmpty, isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import type { Transaction } from '../payment/types'

/** The names of status, id and balance in an answer. After the next call, these values are outdated. */
const OUTDATED =
  /^((transaction|payment)?(status|result|message)|response(code|message)|err(or)?code|transactionid|.*balance(data)?)$/i

/** Other values about the result, too, such as "txnStatus" and "result_desc". But a "billResult" may contain the bill. */
const isOutdated = (name: string, isValue: boolean) => OUTDATED.test(name) || (isValue && /status|result/i.test(name))

/** Whether the value at this path describes the order, such as its payee or its fee. */
export const describesOrder = (path: string) =>
  !path.split('.').some((name, index, names) => isOutdated(name, index === names.length - 1))

/** The values of an answer that describe the order. */
function orderDetails(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(orderDetails)
  if (!isRecord(value)) return value
  const members = Object.entries(value).filter(([name, member]) => !isOutdated(name, typeof member !== 'object'))
  return Object.fromEntries(members.map(([name, member]) => [name, orderDetails(member)]))
}

/**
 * The answer whose values the receipt shows. If the bank's answer has no data, because it was lost or is a refusal, the
 * values that describe the order come from the summary before the payment.
 */
export function receiptAnswer({ answer, summary }: Transaction): ApiResponse | undefined {
  if (!answer) return summary
  return isObjectEmpty(answer.data) && isRecord(summary?.data)
    ? { ...answer, data: orderDetails(summary.data) }
    : answer
}

/** The bank's id of the payment, from its answer, or before the payment from the summary. "" if there is none. */
export const receiptIdOf = (transaction: Transaction) =>
  readText(getValueUsingKey('data.transactionId', receiptAnswer(transaction))) ?? ''
