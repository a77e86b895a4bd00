import { paymentStatusOf } from '@/core/money/statuses'
import type { PaymentStatus } from '@/core/money/statuses'
import { getScreenAndParams } from '@/core/records/configured'
import { isEmpty } from '@/core/values/validators'
import { requestKey } from '@/forms/page/requestKey'
import { isLost, isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { RESULT_SCREEN } from '../payment/redirection'
import { isOnTrail } from './flow'
import type { FlowProgress } from './flow'
import type { FlowLayout } from './layout'
import { MISCONFIGURED } from './runRules'
import type { RuleAction } from './rules'
import type { RuleResult } from './runRules'

/**
 * What may have moved money in a call that has sent this: the id of the order, with a PIN or without or, where the bank
 * knows no ids, a PIN.
 */
export function proofOf(sent: string, { requests }: FlowProgress, { steps, namesOrders }: FlowLayout, orderId: string) {
  const pins = steps.flatMap((step, position) => step.pins.map((name) => requests[position + 1]?.[requestKey(name)]))
  if (namesOrders && !sent.includes(orderId)) return undefined
  if (pins.some((pin) => !isEmpty(pin) && sent.includes(JSON.stringify(pin)))) return 'pin'
  return namesOrders ? 'id' : undefined
}

/** A call by which money may have moved, and whether a PIN has gone out by then. */
export type FlowPayment = Readonly<{ position: number; proof: 'pin' | 'id'; answer: ApiResponse }>

export const isInDoubt = ({ answer }: FlowPayment) => paymentStatusOf(answer) === 'pending'

/**
 * Which of two calls says how the payment went: usually the last one. But what follows on the one with the PIN, such as a
 * voucher, says nothing of it, and no refusal says that an earlier call has failed, too.
 */
export function tellingCall(before: FlowPayment | undefined, next: FlowPayment): FlowPayment {
  const hasPin = next.proof === 'pin'
  if (before && isInDoubt(before)) return hasPin && paymentStatusOf(next.answer) !== 'failed' ? next : before
  if (hasPin || before?.proof !== 'pin') return next
  return isInDoubt(next) ? { ...next, proof: 'pin' } : before
}

const isPaid = ({ payment }: RuleResult) => payment !== undefined && isSuccess(payment)

/** Whether a call has failed that was to follow on the payment, or the rules lead nowhere from there. */
function hasBrokenOff({ action, answer, payment }: RuleResult) {
  const saysNothing = action ? action.type === MISCONFIGURED : !judge(answer).alert
  return saysNothing || (answer !== payment && !(answer && (isSuccess(answer) || isPending(answer))))
}

/**
 * Whether nobody can say how it went: "pending" if the bank says so itself, and can tell the user by what it leads to.
 * Nothing that it leads to tells that an answer got lost.
 */
export function doubtOf(ending: RuleResult): 'pending' | 'unknown' | undefined {
  const { answer, payment } = ending
  const answers = [payment, answer].filter((one) => one !== undefined)
  if (answers.some(isLost) || (isPaid(ending) && hasBrokenOff(ending))) return 'unknown'
  if (answers.some(isPending)) return 'pending'
  return payment && paymentStatusOf(payment) === 'pending' ? 'unknown' : undefined
}

/** What a result page says. */
export function flowStatusOf(ending: RuleResult): PaymentStatus | undefined {
  const answer = ending.payment ?? ending.answer
  return doubtOf(ending) ? 'pending' : answer && paymentStatusOf(answer)
}

const opensResult = ({ type, redirection }: RuleAction) =>
  type === '3' && getScreenAndParams(redirection?.redirectScreen).screenName === RESULT_SCREEN

/** Whether the user may read there how it went. Home, a list, or a page that they have filled in before don't say it. */
export const leadsToNews = (flow: FlowProgress, action: RuleAction = {}) =>
  action.type === '1' ? !isOnTrail(flow, Number(action.actionStep) - 1) : opensResult(action)

/**
 * Whether the service shows by this that the order is over. A check that leads on to another step ends nothing, however
 * much it was told.
 */
export function completesOrder({ requests, backStack }: FlowProgress, steps: FlowLayout['steps'], ending: RuleResult) {
  const { action = {} } = ending
  const { type, actionStep } = action
  const status = flowStatusOf(ending)
  if (status !== undefined && status !== 'success') return false
  if (type === '1') {
    const position = Number(actionStep) - 1
    const beginning = backStack.find((visit) => requests[visit.position + 1])?.position
    return steps[position]?.isReceipt === true || (isPaid(ending) && position === beginning)
  }
  return opensResult(action) || (isPaid(ending) && ['2', '3', '6'].includes(type ?? ''))
}
