import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { judge, paymentError } from '@/network/judge'
import { refused, refusedWith } from '../outcome'
import { markWrongPin } from '../markWrongPin'
import { readCharges } from './readCharges'
import { query, requestBody, readTransactionId } from './step'
import type { PaymentStep } from './step'

/** Asks the bank for the charges and the transaction id before the payment. */
export const charges: PaymentStep = async (context) => {
  const { page, transaction } = context
  const url = page.page_submit_configuration.before_submit_url
  const answer = await query({ url, request: requestBody(context) })
  const verdict = judge(answer)
  if (verdict.accepted) {
    return {
      ...transaction,
      summary: answer,
      charges: readCharges(answer),
      transactionId: readTransactionId(answer) ?? '',
    }
  }
  const hasOwnMessage = readText(getValueUsingKey('data.additionalResponseCode', answer)) === '1'
  const refusal = hasOwnMessage && !verdict.endsLogin ? refusedWith(paymentError(answer)) : refused(verdict)
  return markWrongPin(refusal, answer, page, transaction)
}
