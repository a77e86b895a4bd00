import { text } from '@/localisation/strings'
import { isOnline } from '@/platform/device/network'
import { decideOutcome } from './decideOutcome'
import { refused, refusedWith } from './outcome'
import { paymentSteps } from './paymentSteps'
import type { StepName } from './paymentSteps'
import { balance } from './steps/balance'
import { charges } from './steps/charges'
import { otp } from './steps/otp'
import { confirmation, deletion, question } from './steps/questions'
import type { NextAction, PaymentStep, StepContext } from './steps/step'
import { submitPayment } from './steps/submit'
import type { Transaction } from './types'
import { isUnknownAmount } from './unknownAmount'

const steps: Readonly<Record<StepName, PaymentStep>> = {
  balance,
  delete: deletion,
  charges,
  confirm: confirmation,
  otp,
  question,
  submit: submitPayment,
}

/** Where the steps have stopped, and what happens next. */
export type StepsResult = Readonly<{
  nextAction: NextAction
  /** Position of the last step in the list of `paymentSteps`. */
  position: number
  transaction: Transaction
}>

/** Runs the step at this position, and then the next ones. */
async function runFrom(context: StepContext, position: number): Promise<StepsResult> {
  const { page, transaction, host } = context
  if (!host.isOpen()) return { nextAction: refused(), position, transaction }
  const stepNames = paymentSteps(page, transaction)
  const result = await steps[stepNames[position]!](context)
  if ('to' in result)
    return { nextAction: result, position, transaction: 'transaction' in result ? result.transaction : transaction }
  // The bank has answered the payment, so it is over, unless the bank has also sent an OTP.
  const nextAction =
    result.answer === transaction.answer ? undefined : decideOutcome(result.answer!, page, result, host.refuse)
  if (nextAction && nextAction.to !== 'otp') return { nextAction, position, transaction: result }
  return runFrom({ ...context, transaction: result, pageRequest: undefined }, position + 1)
}

/**
 * An OTP can be used only once. If the payment is refused after that, the user goes back to where they can get another one.
 * While the submit itself checks the OTP, they may have mistyped it, and can correct it.
 */
function returnForNewOtp({ page, transaction }: StepContext, result: StepsResult): StepsResult {
  const { generate_url, verify_url, resend_url } = page.otpCalls
  const { nextAction } = result
  if (nextAction.to !== 'refused' || !result.transaction.hasOtp) return result
  // If the user has confirmed after the OTP, only an answer of the bank uses it up, not a "No" to the last question.
  const isOtpUsed = transaction.hasOtp ? nextAction.verdict !== undefined : verify_url !== undefined
  const isSentBefore = page.flow.isOTP && generate_url !== undefined && resend_url === undefined
  const backTo = isSentBefore ? 'beforeOtp' : 'otp'
  return isOtpUsed ? { ...result, nextAction: { backTo, ...nextAction } } : result
}

/**
 * Runs the steps of a payment until the user has something to do, a step is refused, or the bank has answered the
 * payment. Starts at the first step, or at the one whose page the user has just submitted.
 */
export async function runSteps(context: StepContext, position = 0): Promise<StepsResult> {
  const { transaction } = context
  if (!transaction.isDelete && isUnknownAmount(transaction.request.amount)) {
    return { nextAction: refusedWith(text('error.message.noAmount')), position, transaction }
  }
  if (await isOnline()) return returnForNewOtp(context, await runFrom(context, position))
  return { nextAction: refusedWith(text('error.message.network'), 'NetworkError'), position, transaction }
}
