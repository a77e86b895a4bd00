import { paymentStatusOf } from '@/core/money/statuses'
import { callAPI } from '@/network/callAPI'
import { isPending } from '@/network/answer'
import { judge } from '@/network/judge'
import { text } from '@/localisation/strings'
import { requestKey } from '@/forms/page/requestKey'
import type { FormRequest } from '@/forms/page/types'
import { refused, refusedWith } from '../outcome'
import type { Refused } from '../outcome'
import { submitSendsOtp } from '../paymentSteps'
import { sentRequest } from '../sentRequest'
import { markWrongPin } from '../markWrongPin'
import type { PaymentPage, Transaction } from '../types'
import { recordAnswer } from './recordAnswer'
import { query, requestBody, readTransactionId } from './step'
import type { PaymentStep } from './step'

/** Whether the app asks the bank to send an OTP. If not, the submit does that, or the user already has a code. */
const canSendOtp = ({ flow, otpCalls }: PaymentPage) => flow.isOTP && !!otpCalls.generate_url

/** Has the bank send an OTP, if that is needed, and shows the form for it. */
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

/** Finds the OTP that the user has typed. The page may have several OTP fields, but only sends the visible one. */
function findOtp({ otpPage }: PaymentPage, pageRequest: FormRequest) {
  const typedOtps = otpPage.page_field_configuration.flatMap(({ row }) =>
    row
      .filter(({ input_type }) => input_type === 'otp')
      .map(({ options }) => pageRequest[requestKey(options.name ?? '')]),
  )
  return typedOtps.find((one) => one !== undefined)
}

/** Asks the user for the OTP, and then has the bank check it. */
export const otp: PaymentStep = async (context) => {
  const { page, transaction, pageRequest } = context
  if (!pageRequest) return sendOtp(context)
  const { transactionId } = transaction
  const data = { otp: findOtp(page, pageRequest), transactionId }
  const { verify_url: url, verify_method: method = 'POST' } = page.otpCalls
  // Without an address for the check, the submit sends the OTP.
  if (!url) return { ...transaction, request: { ...transaction.request, ...data }, hasOtp: true }

  // If the submit came first, this check moves the money.
  const isPayment = submitSendsOtp(page)
  const answer = await callAPI({ url, method, request: { data }, replaceLoggedInUser: true, changes: true })
  // An OTP can be checked only once, and the bank may have accepted this one. The step before can send another one.
  if (canSendOtp(page) && isPending(answer))
    return { ...refusedWith(text('otp.mayBeUsed'), 'Info'), backTo: 'beforeOtp' }
  const verdict = judge(answer)
  if (isPayment ? paymentStatusOf(answer) === 'failed' : !verdict.accepted) return refused(verdict)
  if (!isPayment) return { ...transaction, hasOtp: true }
  return recordAnswer({ ...transaction, hasOtp: true }, answer)
}

/**
 * Has the bank send another OTP, which has its own transaction id. If `verify_url` checks the OTP, only that check uses the
 * new id, and the submit keeps the first one.
 */
export async function resendOtp(page: PaymentPage, transaction: Transaction): Promise<Transaction | Refused> {
  const { resend_url: url, resend_method: method } = page.otpCalls
  const answer = await query({ url, method, request: { data: sentRequest(transaction) }, replaceLoggedInUser: true })
  const verdict = judge(answer)
  if (!verdict.accepted) return markWrongPin(refused(verdict), answer, page, transaction)
  return { ...transaction, transactionId: readTransactionId(answer) ?? transaction.transactionId }
}
