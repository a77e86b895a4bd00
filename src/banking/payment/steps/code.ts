import { paymentStatusOf } from '@/core/money/statuses'
import { callAPI } from '@/network/callAPI'
import { judge } from '@/network/judge'
import { requestKey } from '@/forms/page/requestKey'
import type { FormRequest } from '@/forms/page/types'
import { refused } from '../outcome'
import { submitSendsCode } from '../roadOf'
import type { PaymentPage, Transaction } from '../types'
import { takeAnswer } from './takeAnswer'
import { ask, bodyOf, idIn } from './step'
import type { Step } from './step'

/** Has a code sent, unless the submit has done so or the user holds one anyway. */
const sendCode: Step = async (walker) => {
  const { page, transaction } = walker
  const { generate_url: url, generate_method: method } = page.codeCalls
  if (!page.flow.isOTP || !url) return { to: 'ask', view: 'code', transaction }
  const answer = await ask({ url, method, request: bodyOf(walker) })
  const verdict = judge(answer)
  if (!verdict.accepted) return refused(verdict)
  const transactionId = idIn(answer) ?? ''
  const request = { ...transaction.request, transactionId }
  return { to: 'ask', view: 'code', transaction: { ...transaction, request, transactionId } }
}

function findCode({ codePage }: PaymentPage, typed: FormRequest) {
  const fields = codePage.page_field_configuration.flatMap(({ row }) => row)
  return typed[requestKey(fields.find(({ input_type }) => input_type === 'otp')?.options.name ?? '')]
}

export const code: Step = async (walker) => {
  const { page, transaction, typed } = walker
  if (!typed) return sendCode(walker)
  const { transactionId } = transaction
  const data = { otp: findCode(page, typed), transactionId }
  const { verify_url: url, verify_method: method = 'POST' } = page.codeCalls
  // The submit takes the code along.
  if (!url) return { ...transaction, request: { ...transaction.request, ...data }, hasCode: true }

  // After the submit, it is the code that moves the money.
  const pays = submitSendsCode(page)
  const answer = await callAPI({ url, method, request: { data }, replaceLoggedInUser: true, changes: pays })
  const verdict = judge(answer)
  if (pays ? paymentStatusOf(answer) === 'failed' : !verdict.accepted) return refused(verdict)
  if (!pays) return { ...transaction, hasCode: true }
  return takeAnswer({ ...transaction, hasCode: true }, answer)
}

/** The check of the new code goes by its own id, the submit keeps that of the first one. */
export async function resendCode(page: PaymentPage, transaction: Transaction) {
  const { resend_url: url, resend_method: method } = page.codeCalls
  const answer = await ask({ url, method, request: { data: transaction.request }, replaceLoggedInUser: true })
  const transactionId = idIn(answer) ?? transaction.transactionId
  return { verdict: judge(answer), transaction: { ...transaction, transactionId } }
}
