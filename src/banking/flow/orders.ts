import { paymentStatusOf } from '@/core/money/statuses'
import { currentStep, proofStep, requestsWithoutSecrets, sameContent, validStepsOf } from './flow'
import type { FlowProgress, SentStep } from './flow'
import type { FlowLayout } from './layout'
import { MISCONFIGURED } from './runRules'
import type { RuleResult } from './runRules'

type Steps = FlowLayout['steps']

/** What the user has entered, by step number, without PINs, OTPs and captchas. */
type Entered = Readonly<Record<string, SentStep>>

type Order = Readonly<{
  key: string
  /** What the bank has got, or may have. */
  entered: Entered
  /** The steps whose calls the bank has accepted. */
  doneSteps: readonly number[]
  /** The steps that the user may have to send again. */
  openSteps: readonly number[]
  /** The bank has accepted the order, and no other call can follow. */
  isOver: boolean
  /** An open step may have paid. If the bank refuses the next try, the first one may still have worked. */
  isInDoubt: boolean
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

/**
 * Whether the user starts an accepted order again: where it began, or by typing its PIN again. The steps in between belong
 * to it. As long as a step is open, they only repeat it.
 */
function isAgain({ doneSteps, openSteps, isOver }: Order, flow: FlowProgress, steps: Steps) {
  const step = currentStep(flow)
  const isFirst = doneSteps.length > 0 && step <= Math.min(...doneSteps)
  return openSteps.length === 0 && (isOver || isFirst || (doneSteps.includes(step) && proofStep(flow, steps) === step))
}

/** Writes the order's key into the requests of all steps. A form may still hold an older one. */
const withKey = (flow: FlowProgress, steps: Steps, key: string): FlowProgress => ({
  ...flow,
  requests: Object.fromEntries(
    Object.entries(flow.requests).map(([number, request]) => {
      const names = steps[Number(number) - 1]?.keyNames.filter((name) => Object.hasOwn(request, name)) ?? []
      return [number, { ...request, ...Object.fromEntries(names.map((name) => [name, key])) }]
    }),
  ),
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
    doneSteps: [],
    openSteps: [],
    isOver: false,
    isInDoubt: false,
  })
  let current = startOrder()
  /** Earlier orders whose result is unknown. If the user sends one of them again, it gets its old key. */
  let doubtfulOrders: readonly Order[] = []

  function switchTo(next: Order) {
    doubtfulOrders = [current, ...doubtfulOrders].filter((one) => one !== next && one.isInDoubt)
    current = next
  }

  return {
    currentKey: () => current.key,
    isInDoubt: () => current.isInDoubt,
    /** Finds the order that the submitted step belongs to, or starts another one. Returns the flow with its key. */
    submit(flow: FlowProgress, steps: Steps) {
      const orders = [current, ...doubtfulOrders].filter((order) => isSameOrder(order, flow, steps))
      const known = orders.find(({ entered }) => entered[currentStep(flow) + 1]) ?? orders[0]
      switchTo(known && !isAgain(known, flow, steps) ? known : startOrder())
      return withKey(flow, steps, current.key)
    },
    /** Records how the calls of a submitted step have ended. */
    record(flow: FlowProgress, steps: Steps, { answer, action, mayHavePaid }: RuleResult) {
      if (!answer) return
      const step = currentStep(flow)
      const status = paymentStatusOf(answer)
      const hasEnded = action !== undefined && action.type !== MISCONFIGURED
      const leadsOn = action?.type === '1'
      const next = leadsOn ? Number(action.actionStep) - 1 : steps.length
      const isFirst = !mayHavePaid && !current.isInDoubt && current.doneSteps.length === 0
      // The bank may also lead on after a refusal, such as to a step that sends an OTP. Then the user won't repeat this one.
      const goesOn =
        isFirst || status === 'pending' || steps[next]?.hasCalls === true || steps[next]?.isReceipt === true
      const isDone = status === 'success' ? hasEnded : leadsOn && goesOn
      // Once no other call can follow, the steps that the user has left for another way don't matter any more.
      const isOver = isDone && !steps.slice(next).some((one) => one.hasCalls)
      const others = isOver ? [] : current.openSteps.filter((one) => one !== step)
      const openSteps = isDone ? others : [...others, step]
      current = {
        ...current,
        // After a mere refusal, the user may correct the order.
        entered: mayHavePaid ? { ...current.entered, ...enteredIn(flow, steps) } : current.entered,
        doneSteps: isDone ? [...current.doneSteps, step] : current.doneSteps,
        openSteps,
        isOver,
        isInDoubt: openSteps.length > 0 && (current.isInDoubt || mayHavePaid === true),
      }
    },
  }
}
