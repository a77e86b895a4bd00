import { paymentStatusOf } from '@/core/money/statuses'
import type { FormRequest } from '@/forms/page/types'
import { currentStep, isOnBackStack, proofStep, requestsWithoutSecrets, sameContent, validStepsOf } from './flow'
import type { FlowProgress, SentStep } from './flow'
import type { FlowLayout, FlowStep } from './layout'
import { ActionKinds } from './rules'
import { MISCONFIGURED } from './runRules'
import type { RuleResult } from './runRules'

type Steps = FlowLayout['steps']

/** What the user has entered, by step number, without PINs, OTPs and captchas. */
type Entered = Readonly<Record<string, SentStep>>

type Order = Readonly<{
  key: string
  /** What the bank has got, or may have. */
  entered: Entered
  /** The steps that the user may have to send again: the bank hasn't accepted them, but it has got the key. */
  openSteps: readonly number[]
  /** One of them may have paid. If the bank refuses the next try, the first one may still have worked. */
  isInDoubt: boolean
  /**
   * With no open step, whoever submits this step again, or an earlier one, places another order. At first, it is the step that
   * has sent the key. After the last call, it is the step of that call, or the one with the PIN.
   */
  start: number
  /** The step whose call may have been the last one: the bank has accepted it, and no PIN or OTP has to follow. */
  lastStep?: number
}>

function enteredIn(flow: FlowProgress, steps: Steps): Entered {
  const requests = Object.entries(requestsWithoutSecrets(flow.requests, steps))
  const valid = requests.filter(([number]) => validStepsOf(flow).includes(Number(number) - 1))
  return Object.fromEntries(
    valid.map(([number, request]) => [number, { request, enteredNames: flow.enteredNames[Number(number)] ?? [] }]),
  )
}

const isEqual = (one: SentStep, other: SentStep) =>
  [...one.enteredNames, ...other.enteredNames].every((name) => sameContent(one.request[name], other.request[name]))

/** Whether the user repeats the order, or goes on with it: nothing has changed that the bank has got. */
function isSameOrder({ entered, openSteps, isInDoubt }: Order, flow: FlowProgress, steps: Steps) {
  const sent = Object.entries(enteredIn(flow, steps))
  // Nothing leads on from an open step. If the user comes to a new page without it, they pay for something else there.
  const hasLeft = isInDoubt && openSteps.some((one) => !validStepsOf(flow).includes(one))
  const isElsewhere = hasLeft && !entered[currentStep(flow) + 1]
  return !isElsewhere && sent.every(([number, one]) => isEqual(one, entered[number] ?? one))
}

/** Whether the user starts an accepted order again. As long as a step is open, they only repeat it. */
const isAgain = ({ openSteps, start }: Order, flow: FlowProgress) =>
  openSteps.length === 0 && currentStep(flow) <= start

/** The order is complete with the call of this step. */
const completeAt = (order: Order, step: number): Order => ({
  ...order,
  openSteps: [],
  isInDoubt: false,
  start: Math.max(order.start, step),
})

/**
 * Gives the orders of a service their idempotency keys, by which the bank recognises a call that is sent again. One key
 * stays while the user goes on, and while they repeat what the bank hasn't accepted. Another order begins, with another
 * key, if they start again after the bank has accepted everything, or change what it has got.
 */
export function createOrders(createKey: () => string) {
  const startOrder = (): Order => ({
    key: createKey(),
    entered: {},
    openSteps: [],
    isInDoubt: false,
    start: -1,
  })
  let current = startOrder()
  /** The newest first. */
  let earlierOrders: readonly Order[] = []

  /** Replaces an older key, which a form or an answer may still hold. */
  const renewKey = (value: unknown) => (earlierOrders.some(({ key }) => key === value) ? current.key : value)
  const withCurrentKey = (request: FormRequest): FormRequest =>
    Object.fromEntries(Object.entries(request).map(([name, value]) => [name, renewKey(value)]))

  /** Whether the bank has accepted no call with the key before this one, so that none has paid. */
  const isFirst = (call: string) => current.start < 0 && call.includes(current.key)

  return {
    currentKey: () => current.key,
    isInDoubt: () => current.isInDoubt,
    isFirst,
    /** Finds the order that the submitted step belongs to, or starts another one. Returns the flow with its key. */
    submit(flow: FlowProgress, steps: Steps): FlowProgress {
      // If the user sends an earlier order again whose result is unknown, it gets its old key.
      const candidates = [current, ...earlierOrders.filter(({ isInDoubt }) => isInDoubt)]
      const orders = candidates.filter((order) => isSameOrder(order, flow, steps))
      const known = orders.find(({ entered }) => entered[currentStep(flow) + 1]) ?? orders[0]
      const next = known && !isAgain(known, flow) ? known : startOrder()
      earlierOrders = [current, ...earlierOrders].filter((one) => one !== next)
      current = next
      const requests = Object.entries(flow.requests).map(([number, request]) => [number, withCurrentKey(request)])
      return { ...flow, requests: Object.fromEntries(requests) }
    },
    /** Records that the bank has got this call, or may have. */
    accept(flow: FlowProgress, call: string) {
      if (isFirst(call)) current = { ...current, start: currentStep(flow) }
    },
    /** Records how the calls of a submitted step have ended. */
    record(flow: FlowProgress, steps: Steps, { answer, action, mayHavePaid = false }: RuleResult) {
      // Before the bank has got the key, a refusal only answers a question, such as whether a payee exists.
      if (!answer || (current.start < 0 && !mayHavePaid)) return
      const step = currentStep(flow)
      const status = paymentStatusOf(answer)
      const leadsOn = action?.type === ActionKinds.goToStep
      const isAccepted = status === 'success' && action !== undefined && action.type !== MISCONFIGURED
      const next = leadsOn ? Number(action.actionStep) - 1 : steps.length
      const typed = proofStep(flow, steps)
      const later = steps.slice(next)
      const asksForProof = (one?: FlowStep) => one !== undefined && one.proofs.length > 0
      // Before the PIN or the OTP, the bank has only taken the order.
      const isUnpaid = !isOnBackStack(flow, next) && (asksForProof(later[0]) || (typed < 0 && later.some(asksForProof)))
      // From any page but a receipt, the user may go back and send a pending payment again.
      const isDone = isAccepted || (status === 'pending' && (later[0]?.isReceipt || isUnpaid))
      // The last call may lead to a receipt, to a page without calls, or back to the PIN of the next customer.
      const isOver = later[0]?.isReceipt || next <= typed || !later.some(({ hasCalls }) => hasCalls)
      const order = {
        ...current,
        // After a mere refusal, the user may correct the order.
        entered: mayHavePaid ? { ...current.entered, ...enteredIn(flow, steps) } : current.entered,
        lastStep: isAccepted && !isUnpaid ? step : undefined,
      }
      // Once the bank has accepted a step, those that have led to it don't matter any more.
      const openSteps = order.openSteps.filter((one) => !isOnBackStack(flow, one))
      const isInDoubt = openSteps.length > 0 && order.isInDoubt
      if (!isDone) {
        current = { ...order, openSteps: [...order.openSteps, step], isInDoubt: order.isInDoubt || mayHavePaid }
      } else if (isOver && (later[0]?.isReceipt || !isInDoubt)) {
        current = completeAt(order, Math.max(typed, leadsOn ? step : -1))
      } else {
        current = { ...order, openSteps, isInDoubt }
      }
    },
    /** Records that the user starts again, so that the last accepted call has completed the order. */
    complete() {
      const { lastStep, isInDoubt, start } = current
      // Before the bank has got the key, there is nothing to complete.
      if (lastStep !== undefined && start >= 0 && !isInDoubt) current = completeAt(current, lastStep)
    },
  }
}
