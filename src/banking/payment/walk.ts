import { text } from '@/localisation/strings'
import { isOnline } from '@/platform/device/network'
import { hasNoAmount } from './amounts'
import { decideOutcome } from './decideOutcome'
import { refused, refusedWith } from './outcome'
import { roadOf } from './roadOf'
import type { StepName } from './roadOf'
import { balance } from './steps/balance'
import { code } from './steps/code'
import { confirm, deletion, question } from './steps/questions'
import type { Halt, Step, Walker } from './steps/step'
import { submit } from './steps/submit'
import { summary } from './steps/summary'
import type { Transaction } from './types'

const steps: Readonly<Record<StepName, Step>> = {
  balance,
  delete: deletion,
  summary,
  confirm,
  code,
  question,
  submit,
}

/** Where a walk has halted, and with what. */
export type Stop = Readonly<{
  halt: Halt
  /** Of the step in the page's road. */
  place: number
  transaction: Transaction
}>

async function goOn(walker: Walker, place: number): Promise<Stop> {
  const { page, transaction, host } = walker
  if (!host.isOpen()) return { halt: refused(), place, transaction }
  const road = roadOf(page, transaction)
  const done = await steps[road[place]!](walker)
  if ('to' in done) return { halt: done, place, transaction: 'transaction' in done ? done.transaction : transaction }
  // A new answer to the payment ends the walk, unless a code came with it.
  const halt = done.answer === transaction.answer ? undefined : decideOutcome(done.answer!, page, done, host.refuse)
  if (halt && halt.to !== 'code') return { halt, place, transaction: done }
  return goOn({ ...walker, transaction: done, typed: undefined }, place + 1)
}

/** A checked code has served, whatever follows. If its page can't have another one sent, the step before does. */
function stepBack({ page: { flow, codeCalls }, transaction }: Walker, stop: Stop): Stop {
  const { generate_url, verify_url, resend_url } = codeCalls
  const isSpent = stop.transaction.hasCode && !transaction.hasCode && verify_url !== undefined
  const isStuck = isSpent && flow.isOTP && generate_url !== undefined && resend_url === undefined
  return stop.halt.to === 'refused' && isStuck ? { ...stop, halt: { ...stop.halt, isStepBack: true } } : stop
}

/** Goes as far as nothing is asked of the user: from the first step, or from the one that a page of its own belongs to. */
export async function walk(walker: Walker, place = 0): Promise<Stop> {
  const { transaction } = walker
  if (!transaction.isDelete && hasNoAmount(transaction.request)) {
    return { halt: refusedWith(text('error.message.noAmount')), place, transaction }
  }
  if (await isOnline()) return stepBack(walker, await goOn(walker, place))
  return { halt: refusedWith(text('error.message.network'), 'NetworkError'), place, transaction }
}
