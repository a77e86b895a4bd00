import { paymentStatusOf } from '@/core/money/statuses'
import type { PaymentStatus } from '@/core/money/statuses'
import { getScreenAndParams } from '@/core/records/configured'
import { isEmpty } from '@/core/values/validators'
import { requestKey } from '@/forms/page/requestKey'
import { isLost, isPending, isSuccess } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { RESULT_SCREEN } from '../payment/redirection'
import { isOnBackStack } from './flow'
import type { FlowProgress } from './flow'
import type { FlowLayout } from './layout'
import { MISCONFIGURED } from './runRules'
import type { RuleAction } from './rules'
import type { RuleResult } from './runRules'

/**
 * Returns what shows that a call may move money: "pin" if it sends a PIN, "key" if it only sends the order's
 * idempotency key, or nothing. In a service with such keys, a call without the key moves no money.
 */
export function paymentEvidence(
  sent: string,
  { requests }: FlowProgress,
  { steps, usesIdempotencyKeys }: FlowLayout,
  orderKey: string,
) {
  const pins = steps.flatMap((step, position) => step.pins.map((name) => requests[position + 1]?.[requestKey(name)]))
  if (usesIdempotencyKeys && !sent.includes(orderKey)) return undefined
  if (pins.some((pin) => !isEmpty(pin) && sent.includes(JSON.stringify(pin)))) return 'pin'
  return usesIdempotencyKeys ? 'key' : undefined
}

/** A call that may have moved money. `evidence` is "pin" if this call, or the payment that it follows, has sent a PIN. */
export type FlowPayment = Readonly<{
  position: number
  evidence: 'pin' | 'key'
  answer: ApiResponse
  /** The call has sent an amount. */
  hasAmount?: boolean
}>

/** Whether the bank hasn't said yet if the payment has succeeded or failed. */
export const isInDoubt = ({ answer }: FlowPayment) => paymentStatusOf(answer) === 'pending'

/**
 * Returns the call whose answer tells how the payment went: usually the last one. But a call after the one with the
 * PIN, such as for a voucher, doesn't change that. Nor does a refusal mean that an earlier payment in doubt has failed.
 */
export function decisivePayment(earlier: FlowPayment | undefined, next: FlowPayment): FlowPayment {
  const hasPin = next.evidence === 'pin'
  if (earlier && isInDoubt(earlier)) return hasPin && paymentStatusOf(next.answer) !== 'failed' ? next : earlier
  if (hasPin || earlier?.evidence !== 'pin') return next
  return isInDoubt(next) ? { ...next, evidence: 'pin' } : earlier
}

const isPaid = ({ payment }: RuleResult) => payment !== undefined && isSuccess(payment)

/** Whether a call after the payment has failed, or the rules have nothing to show after it. */
function hasFailedAfterwards({ action, answer, payment }: RuleResult) {
  const showsNothing = action ? action.type === MISCONFIGURED : !judge(answer).alert
  return showsNothing || (answer !== payment && !(answer && (isSuccess(answer) || isPending(answer))))
}

/**
 * Returns "pending" if the bank calls the payment pending: its own messages and pages can say so. Returns "unknown" if
 * an answer was lost or a later call has failed: the bank's pages can't say that, so the app has to.
 */
export function doubtOf(result: RuleResult): 'pending' | 'unknown' | undefined {
  const { answer, payment } = result
  const answers = [payment, answer].filter((one) => one !== undefined)
  if (answers.some(isLost) || (isPaid(result) && hasFailedAfterwards(result))) return 'unknown'
  if (answers.some(isPending)) return 'pending'
  return payment && paymentStatusOf(payment) === 'pending' ? 'unknown' : undefined
}

/** The status that a result page shows. A payment in doubt is pending. */
export function flowStatusOf(result: RuleResult): PaymentStatus | undefined {
  const answer = result.payment ?? result.answer
  return doubtOf(result) ? 'pending' : answer && paymentStatusOf(answer)
}

const opensResult = ({ type, redirection }: RuleAction) =>
  type === '3' && getScreenAndParams(redirection?.redirectScreen).screenName === RESULT_SCREEN

/** Whether an action leads to a page that may show the result. Home, a list or an earlier step don't show it. */
export const leadsToResult = (flow: FlowProgress, action: RuleAction = {}) =>
  action.type === '1' ? !isOnBackStack(flow, Number(action.actionStep) - 1) : opensResult(action)

/** The steps before this one that matter for the end of an order. */
type EarlierSteps = Readonly<{
  /** The bank has accepted the order, so an earlier step may have paid. */
  isAccepted: boolean
  /** The step in which the user has typed the PIN. */
  pinStep: number
}>

/**
 * Whether the order is over: the service shows a receipt or a result, or after a payment a message or its first step. A
 * check that leads to the next step doesn't end the order. A page may stand between the payment and the first step, such as
 * one with a button for the next customer. It may also lead back to a later step, if the user types the PIN again from there.
 */
export function completesOrder(
  { requests, backStack }: FlowProgress,
  steps: FlowLayout['steps'],
  result: RuleResult,
  { isAccepted, pinStep }: EarlierSteps = { isAccepted: false, pinStep: -1 },
) {
  const { action = {} } = result
  const { type, actionStep } = action
  const status = flowStatusOf(result)
  if (status !== undefined && status !== 'success') return false
  if (type === '1') {
    const position = Number(actionStep) - 1
    if (steps[position]?.isReceipt) return true
    const visited = backStack.map((visit) => visit.position)
    const isFirst = position === visited.find((one) => requests[one + 1])
    const isBeforePin = visited.slice(0, visited.indexOf(pinStep) + 1).includes(position)
    return (isAccepted || isPaid(result)) && (isFirst || isBeforePin)
  }
  return opensResult(action) || (isPaid(result) && ['2', '3', '6'].includes(type ?? ''))
}
