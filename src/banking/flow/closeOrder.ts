import { isEmpty } from '@/core/values/validators'
import { shownStep } from './flow'
import type { Flow } from './flow'
import type { FlowLayout } from './layout'
import type { RuleAction } from './rules'

type Steps = FlowLayout['steps']

/** Whether the user sees by this action that the step is done. */
export const isTold = ({ type, redirection, validateDialog }: RuleAction) =>
  type === '1' ||
  type === '2' ||
  (type === '3' && redirection?.redirectScreen !== undefined) ||
  (type === '6' && validateDialog?.buttonConfiguration?.enabled === true)

/** Whether the user has agreed to something with a PIN or a code. */
const isProven = ({ requests }: Flow, steps: Steps) =>
  Object.entries(requests).some(([number, request]) =>
    Object.entries(request).some(([name, value]) => steps[Number(number) - 1]?.proofs.has(name) && !isEmpty(value)),
  )

type Order = Readonly<{
  /** A call for the step that was sent last has named the order. */
  isOrdered: boolean
  /** Any call since the last order has named this one, or the bank wants no names. */
  isPlaced: boolean
}>

/**
 * Whether the bank has taken an order, when it has accepted a step and this action follows. A service may ask for a PIN
 * long before it is through: where more can follow, only a call that named the order (`isOrdered`) has placed it.
 */
export function endsOrder(flow: Flow, steps: Steps, { type, actionStep }: RuleAction, { isOrdered, isPlaced }: Order) {
  const position = type === '1' ? Number(actionStep) - 1 : -1
  const next = steps[position]
  if (next?.isReceipt) return true
  if (!isPlaced || !isProven(flow, steps)) return false
  // From the start again. A step that only shows its own answer, such as to a search, has placed nothing.
  if (flow.way.includes(position)) return position !== shownStep(flow) || isOrdered || next!.proofs.size > 0
  return isOrdered ? !next?.asksCode : type === '2' || type === '6'
}

/** The next steps may still say what was ordered. PINs and codes go: nobody needs them any more. */
export const closeOrder = (flow: Flow, steps: Steps): Flow => ({
  ...flow,
  submitted: new Set(),
  closed: flow.way,
  requests: Object.fromEntries(
    Object.entries(flow.requests).map(([number, request]) => [
      number,
      Object.fromEntries(Object.entries(request).filter(([name]) => !steps[Number(number) - 1]?.proofs.has(name))),
    ]),
  ),
})
