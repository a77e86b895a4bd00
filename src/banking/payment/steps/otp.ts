import { paymentStatusOf } from '@/core/money/statuses'
import { callAPI } from '@/network/callAPI'
import { isPending } from '@/network/answer'
import { judge } from '@/network/judge'
import { text } from '@/localisation/strings'
import { requestKey } from '@/forms/page/requestKey'
import type { FormRequest } from '@/forms/page/types'
import { refused, refusedWith } from '../outcome'
import { submitSendsOtp } from '../paymentSteps'
import { sentRequest } from '../sentRequest'
import { markWrongPin } from '../markWrongPin'
import type { PaymentPage, Transaction } from '../types'
import { recordAnswer } from './recordAnswer'
import { query, requestBody, readTransactionId } from './step'
import type { PaymentStep } from './step'

/** Whether the app has the code sent. Else the submit does so, or the user holds one anyway. */
const canSendOtp = ({ flow, otpCalls }: PaymentPage) => flow.isOTP && !!otpCalls.generate_url

const sendOtp: PaymentStep = async (context) => {
  const { page, transaction } = context
  const { generate_url: url, generate_method: method } = page.otpCalls
  if (!canSendOtp(page)) return { to: 'ask', view: 'otp', transaction }
  const answer = await query({ url, method, request: requestBody(context) })
  const verdict = judge(answer)
  if (!verdict.accepted) return markWrongPin(refused(verdict), answer, page, transaction)
  const transactionId = readTransactionId(answer) ?? ''
  const request = { ...transaction.request, transactionId }
  return { to: 'ask', view: 'otp', transaction: { ...transaction, request, transactionId } }
}

/** Of several fields for codes, the page sends the one that its choices show. */
function findOtp({ otpPage }: PaymentPage, pageRequest: FormRequest) {
  const otps = otpPage.page_field_configuration.flatMap(({ row }) =>
    row
      .filter(({ input_type }) => input_type === 'otp')
      .map(({ options }) => pageRequest[requestKey(options.name ?? '')]),
  )
  return otps.find((one) => one !== undefined)
}

export const otp: PaymentStep = async (context) => {
  const { page, transaction, pageRequest } = context
  if (!pageRequest) return sendOtp(context)
  const { transactionId } = transaction
  const data = { otp: findOtp(page, pageRequest), transactionId }
  const { verify_url: url, verify_method: method = 'POST' } = page.otpCalls
  // The submit takes the code along.
  if (!url) return { ...transaction, request: { ...transaction.request, ...data }, hasOtp: true }

  // After the submit, it is the code that moves the money.
  const isPayment = submitSendsOtp(page)
  const answer = await callAPI({ url, method, request: { data }, replaceLoggedInUser: true, changes: true })
  // A code counts once, and the bank may have taken this one: the step before has another one sent.
  if (canSendOtp(page) && isPending(answer)) return { ...refusedWith(text('otp.mayBeUsed'), 'Info'), isStepBack: true }
  const verdict = judge(answer)
  if (isPayment ? paymentStatusOf(answer) === 'failed' : !verdict.accepted) return refused(verdict)
  if (!isPayment) return { ...transaction, hasOtp: true }
  return recordAnswer({ ...transaction, hasOtp: true }, answer)
}

/** The check of the new code goes by its own id, the submit keeps that of the first one. */
export async function resendOtp(page: PaymentPage, transaction: Transaction) {
  const { resend_url: url, resend_method: method } = page.otpCalls
  const answer = await query({ url, method, request: { data: sentRequest(transaction) }, replaceLoggedInUser: true })
  const transactionId = readTransactionId(answer) ?? transaction.transactionId
  return { verdict: judge(answer), transaction: { ...transaction, transactionId } }
}
