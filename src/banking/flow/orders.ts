import { paymentStatusOf } from '@/core/money/statuses'
import type { FormRequest } from '@/forms/page/types'
import {
  currentStep,
  isOnBackStack,
  proofStep,
  requestsWithoutSecrets,
  sameContent,
  stepsFrom,
  validStepsOf,
} from './flow'
import type { FlowProgress, SentStep } from './flow'
import type { FlowLayout, FlowStep } from './layout'
import { ActionKinds } from './rules'
import { MISCONFIGURED } from './runRules'
import type { RuleResult } from './runRules'

type Steps = FlowLayout['steps']

/** What the user has entered in each step, in the order of their way, without PINs, OTPs and captchas. */
type Entered = ReadonlyMap<number, SentStep>

type Order = Readonly<{
  key: string
  /** The bank has got the key, or may have. */
  isSent: boolean
  /** What the bank has got, or may have. */
  entered: Entered
  /**
   * After an accepted call, the order is open as long as it needs more, such as the PIN, and then paid. If the bank has accepted
   * the PIN, and only calls without one follow, these may still pay. After a receipt, it is over, whatever later calls answer.
   */
  state: 'not accepted' | 'open' | 'PIN accepted' | 'paid' | 'over'
  /** The step whose call may have paid, since its answer was lost or is pending. */
  doubt?: number
  /** The step from which the order goes on. Whoever has come another way places another order. */
  from?: number
}>

function enteredIn(flow: FlowProgress, steps: Steps): Entered {
  const requests = requestsWithoutSecrets(flow.requests, steps)
  const sent = validStepsOf(flow).filter((step) => requests[step + 1])
  return new Map(
    sent.map((step) => [step, { request: requests[step + 1]!, enteredNames: flow.enteredNames[step + 1] ?? [] }]),
  )
}

const isEqual = (one: SentStep, other: SentStep) =>
  [...one.enteredNames, ...other.enteredNames].every((name) => sameContent(one.request[name], other.request[name]))

const asksForProof = ({ proofs }: FlowStep) => proofs.length > 0

/** Whether the user sends a step again that the bank hasn't accepted, and has come to it by the same steps. */
function isRepeated({ isSent, entered, state }: Order, flow: FlowProgress) {
  const path = [...entered.keys()]
  const before = path.slice(0, path.indexOf(currentStep(flow)))
  const isKnown = (step: number) => validStepsOf(flow).includes(step)
  return isSent && state === 'not accepted' && entered.has(currentStep(flow)) && before.every(isKnown)
}

/** Whether the user goes on with the order. */
function goesOn({ isSent, entered, state, doubt, from = doubt ?? -1 }: Order, flow: FlowProgress, steps: Steps) {
  const step = currentStep(flow)
  if (!isSent || !isOnBackStack(flow, from)) return !isSent
  const following = stepsFrom(flow, steps, step)
  // Once the bank has accepted a PIN, a page with another one is for another order, such as the next bill.
  const hasOtherPin = !entered.has(step) && following.some(({ pins }) => pins.length > 0)
  const isOpen = state === 'open' || state === 'not accepted' || (state === 'PIN accepted' && !hasOtherPin)
  // Until the bank has accepted all that it needs, each step belongs to the order. If the order is in doubt, only the step to
  // which the answer has led certainly does.
  if (doubt === undefined ? isOpen : step === from) return true
  // After the payment, a step may ask for its status or fetch the ticket. It pays for something else if it stands before, leads
  // to a PIN or, in a service without PINs, if the user enters something.
  const isBefore = step < from || (state === 'over' && step === from)
  const hasEntered = proofStep(flow, steps) < 0 && Boolean(flow.enteredNames[step + 1]?.length)
  return !isBefore && !hasEntered && !following.some(asksForProof)
}

/**
 * Gives the orders of a service their idempotency keys, by which the bank recognises a call that is sent again. A step belongs
 * to an order if it goes on from the last call, or repeats what the bank hasn't accepted, and nothing has changed that the bank
 * has got. A receipt ends the order. Everything else is another one, with another key.
 */
export function createOrders(createKey: () => string) {
  const startOrder = (key = createKey()): Order => ({ key, isSent: false, entered: new Map(), state: 'open' })
  let current = startOrder()
  /** The newest first. */
  let earlierOrders: readonly Order[] = []

  /** Replaces an older key, which a form or an answer may still hold. */
  const renewKey = (value: unknown) => (earlierOrders.some(({ key }) => key === value) ? current.key : value)
  const withCurrentKey = (request: FormRequest): FormRequest =>
    Object.fromEntries(Object.entries(request).map(([name, value]) => [name, renewKey(value)]))

  /** Whether the bank has accepted no call with the key before this one, so that none has paid. */
  const isFirst = (call: string) => !current.isSent && call.includes(current.key)

  return {
    currentKey: () => current.key,
    isInDoubt: () => current.doubt !== undefined,
    isFirst,
    /** Finds the order that the submitted step belongs to, or starts another one. Returns the flow with its key. */
    submit(flow: FlowProgress, steps: Steps): FlowProgress {
      const sent = [...enteredIn(flow, steps)]
      // If the user sends an earlier order again whose result is unknown, it gets its old key.
      const orders = [current, ...earlierOrders.filter(({ doubt }) => doubt !== undefined)].filter(({ entered }) =>
        sent.every(([step, one]) => isEqual(one, entered.get(step) ?? one)),
      )
      const next =
        orders.find((order) => isRepeated(order, flow)) ??
        orders.find((order) => goesOn(order, flow, steps)) ??
        startOrder()
      earlierOrders = [current, ...earlierOrders].filter((one) => one !== next)
      current = next
      const requests = Object.entries(flow.requests).map(([number, request]) => [number, withCurrentKey(request)])
      return { ...flow, requests: Object.fromEntries(requests) }
    },
    /** Records that the bank has got this call, or may have. */
    accept(call: string) {
      if (isFirst(call)) current = { ...startOrder(current.key), isSent: true }
    },
    /** Records how the calls of a submitted step have ended. The last one was `call`. */
    record(flow: FlowProgress, steps: Steps, { answer, action, mayHavePaid = false }: RuleResult, call: string) {
      // Before the bank has got the key, a refusal only answers a question, such as whether a payee exists.
      if (!answer || current.state === 'over' || (!current.isSent && !mayHavePaid)) return
      const step = currentStep(flow)
      const { key, entered, doubt, from = -1 } = current
      // After a mere refusal, the user may correct the order.
      if (mayHavePaid) current = { ...current, entered: new Map([...entered, ...enteredIn(flow, steps)]) }
      const set = (state: Order['state'], from?: number, doubt?: number) =>
        (current = { ...current, state, from, doubt })

      const next = action?.type === ActionKinds.goToStep ? Number(action.actionStep) - 1 : step
      const isNew = !isOnBackStack(flow, next)
      const last = isOnBackStack(flow, from) ? from : undefined
      const following = stepsFrom(flow, steps, next)
      // Until the user has typed a PIN, any later page may ask for it. After that, a page that they know is for the next order.
      const awaitsProof =
        proofStep(flow, steps) < 0 ? steps.slice(next).some(asksForProof) : isNew && following.some(asksForProof)
      const showsReceipt = steps[next]?.isReceipt && !asksForProof(steps[next])

      const status = paymentStatusOf(answer)
      const isAccepted =
        status === 'success'
          ? action !== undefined && action.type !== MISCONFIGURED
          : // From any page but a receipt, the user may go back and send a pending payment again.
            status === 'pending' && next !== step && (showsReceipt || awaitsProof)
      // A doubt ends with a receipt, with the same step, or with a later call that names the order, such as one for its status.
      const isAboutOrder = step === doubt || (next !== doubt && call.includes(key))
      const isCertain = doubt === undefined || showsReceipt || (isOnBackStack(flow, doubt) && isAboutOrder)

      if (!isAccepted || !isCertain) {
        // If the bank refuses the next try, the first one may still have worked.
        const inDoubt = doubt ?? (mayHavePaid ? step : undefined)
        set('not accepted', isNew && step === inDoubt ? next : last, inDoubt)
      } else if (showsReceipt) set('over', step)
      // The user may go on with a pending order, or send it again.
      else if (awaitsProof) set(status === 'pending' ? 'not accepted' : 'open', last ?? next)
      else if (isNew && following.some(({ hasCalls }) => hasCalls))
        set(proofStep(flow, steps, 'pins') < 0 ? 'open' : 'PIN accepted', last ?? next)
      else set('paid', isNew ? next : last)
    },
  }
}
