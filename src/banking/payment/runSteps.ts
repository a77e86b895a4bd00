import { text } from '@/localisation/strings'
import { isOnline } from '@/platform/device/network'
import { hasUnreadableAmount } from './amounts'
import { decideOutcome } from './decideOutcome'
import { refused, refusedWith } from './outcome'
import { paymentSteps } from './paymentSteps'
import type { StepName } from './paymentSteps'
import { balance } from './steps/balance'
import { otp } from './steps/otp'
import { confirmation, deletion, question } from './steps/questions'
import type { NextAction, PaymentStep, StepContext } from './steps/step'
import { submitPayment } from './steps/submit'
import { summary } from './steps/summary'
import type { Transaction } from './types'

const steps: Readonly<Record<StepName, PaymentStep>> = {
  balance,
  delete: deletion,
  summary,
  confirm: confirmation,
  otp,
  question,
  submit: submitPayment,
}

/** Where a walk has halted, and with what. */
export type StepsResult = Readonly<{
  nextAction: NextAction
  /** Of the step in the page's road. */
  position: number
  transaction: Transaction
}>

async function runFrom(context: StepContext, position: number): Promise<StepsResult> {
  const { page, transaction, host } = context
  if (!host.isOpen()) return { nextAction: refused(), position, transaction }
  const stepNames = paymentSteps(page, transaction)
  const result = await steps[stepNames[position]!](context)
  if ('to' in result)
    return { nextAction: result, position, transaction: 'transaction' in result ? result.transaction : transaction }
  // A new answer to the payment ends the walk, unless a code came with it.
  const nextAction =
    result.answer === transaction.answer ? undefined : decideOutcome(result.answer!, page, result, host.refuse)
  if (nextAction && nextAction.to !== 'otp') return { nextAction, position, transaction: result }
  return runFrom({ ...context, transaction: result, pageRequest: undefined }, position + 1)
}

/** A checked code has served, whatever follows. If its page can't have another one sent, the step before does. */
function returnForNewOtp({ page: { flow, otpCalls }, transaction }: StepContext, result: StepsResult): StepsResult {
  const { generate_url, verify_url, resend_url } = otpCalls
  const isOtpUsed = result.transaction.hasOtp && !transaction.hasOtp && verify_url !== undefined
  const needsNewOtp = isOtpUsed && flow.isOTP && generate_url !== undefined && resend_url === undefined
  return result.nextAction.to === 'refused' && needsNewOtp
    ? { ...result, nextAction: { ...result.nextAction, isStepBack: true } }
    : result
}

/** Goes as far as nothing is asked of the user: from the first step, or from the one that a page of its own belongs to. */
export async function runSteps(context: StepContext, position = 0): Promise<StepsResult> {
  const { transaction } = context
  if (!transaction.isDelete && hasUnreadableAmount(transaction.request)) {
    return { nextAction: refusedWith(text('error.message.noAmount')), position, transaction }
  }
  if (await isOnline()) return returnForNewOtp(context, await runFrom(context, position))
  return { nextAction: refusedWith(text('error.message.network'), 'NetworkError'), position, transaction }
}
