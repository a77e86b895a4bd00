import { text } from '@/localisation/strings'
import { isOnline } from '@/platform/device/network'
import { hasNoAmount } from './amounts'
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

async function goOn(walker: StepContext, position: number): Promise<StepsResult> {
  const { page, transaction, host } = walker
  if (!host.isOpen()) return { nextAction: refused(), position, transaction }
  const road = paymentSteps(page, transaction)
  const done = await steps[road[position]!](walker)
  if ('to' in done)
    return { nextAction: done, position, transaction: 'transaction' in done ? done.transaction : transaction }
  // A new answer to the payment ends the walk, unless a code came with it.
  const nextAction =
    done.answer === transaction.answer ? undefined : decideOutcome(done.answer!, page, done, host.refuse)
  if (nextAction && nextAction.to !== 'otp') return { nextAction, position, transaction: done }
  return goOn({ ...walker, transaction: done, pageRequest: undefined }, position + 1)
}

/** A checked code has served, whatever follows. If its page can't have another one sent, the step before does. */
function stepBack({ page: { flow, otpCalls }, transaction }: StepContext, stop: StepsResult): StepsResult {
  const { generate_url, verify_url, resend_url } = otpCalls
  const isSpent = stop.transaction.hasCode && !transaction.hasCode && verify_url !== undefined
  const isStuck = isSpent && flow.isOTP && generate_url !== undefined && resend_url === undefined
  return stop.nextAction.to === 'refused' && isStuck
    ? { ...stop, nextAction: { ...stop.nextAction, isStepBack: true } }
    : stop
}

/** Goes as far as nothing is asked of the user: from the first step, or from the one that a page of its own belongs to. */
export async function runSteps(walker: StepContext, position = 0): Promise<StepsResult> {
  const { transaction } = walker
  if (!transaction.isDelete && hasNoAmount(transaction.request.amount, [transaction.request])) {
    return { nextAction: refusedWith(text('error.message.noAmount')), position, transaction }
  }
  if (await isOnline()) return stepBack(walker, await goOn(walker, position))
  return { nextAction: refusedWith(text('error.message.network'), 'NetworkError'), position, transaction }
}
