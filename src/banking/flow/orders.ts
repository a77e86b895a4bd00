import { isAmount } from '@/forms/page/inputs/text'
import type { FormRequest } from '@/forms/page/types'
import { readAmount } from '@/store/bindings'
import { IDEMPOTENCY_KEY } from '../payment/idempotencyKey'
import { sameContent, currentStep, saveRequest, validStepsOf, requestsWithoutSecrets } from './flow'
import type { FlowProgress, SentStep } from './flow'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

/** The requests of all steps that count, without PINs, OTPs and captchas. */
type OrderContent = readonly Readonly<SentStep & { position: number }>[]

/** A call of an order that the bank has accepted, or whose answer was lost. */
type Call = Readonly<{
  position: number
  rule: string
  content: OrderContent
  isLost: boolean
  /** The call has sent a PIN. Without one, it may have only checked the order. */
  hasPin?: boolean
}>

type Order = Readonly<{
  key: string
  calls: readonly Call[]
  /** The last content. Until there is a call, the user can change it without starting another order. */
  draft: OrderContent
}>

/** Compares content with an earlier one. Only values that the user has typed or chosen count. */
function compare(content: OrderContent, earlier: OrderContent): 'the same' | 'more' | 'less' | 'something else' {
  const lacks = (some: OrderContent, { position, request, enteredNames }: OrderContent[number]) =>
    !some.some((one) => one.position === position) && enteredNames.some((name) => request[name] !== undefined)
  const contradicts = ({ position, request, enteredNames }: OrderContent[number]) => {
    const other = earlier.find((one) => one.position === position)
    return (
      other && [...enteredNames, ...other.enteredNames].some((name) => !sameContent(request[name], other.request[name]))
    )
  }
  const [hasMore, hasLess] = [
    content.some((step) => lacks(earlier, step)),
    earlier.some((step) => lacks(content, step)),
  ]
  if (content.some(contradicts) || (hasMore && hasLess)) return 'something else'
  return hasMore ? 'more' : hasLess ? 'less' : 'the same'
}

/** Whether this content can belong to the order: it repeats a call of this step, or continues from another step. */
const mayBeSameOrder = ({ calls, draft }: Order, content: OrderContent, step: number) =>
  (calls.length > 0 ? calls : [{ content: draft, position: undefined }]).every((call) => {
    const comparison = compare(content, call.content)
    return comparison === 'the same' || (comparison !== 'something else' && call.position !== step)
  })

/** Whether this step has sent the order before, and no call of it had more values than now. */
const isRepeated = ({ calls }: Order, content: OrderContent, step: number) =>
  calls.some(({ position }) => position === step) && !calls.some((call) => compare(content, call.content) === 'less')

/** Makes equal values look equal: ticked boxes in any order, and "5000.00" and "5000". */
function normalize(request: FormRequest): FormRequest {
  const write = (name: string, value: unknown) =>
    Array.isArray(value)
      ? value.map((one) => JSON.stringify(one)).sort()
      : (isAmount(name) && readAmount(value)?.toFixed()) || value
  return Object.fromEntries(Object.entries(request).map(([name, value]) => [name, write(name, value)]))
}

/**
 * Gives each order of a service its idempotency key, by which the bank recognises an order that is sent again. Once the
 * bank has accepted an order, or may have, a change by the user starts another order with another key: for the old key
 * the bank would return the old ticket. If the user undoes the change, the old order and its key are current again.
 */
export function createOrders(createKey: () => string) {
  const usedKeys = new Set<unknown>()
  function startOrder(): Order {
    const key = createKey()
    usedKeys.add(key)
    return { key, calls: [], draft: [] }
  }
  let current = startOrder()
  /** Earlier orders that have calls, the newest first. */
  let earlierOrders: readonly Order[] = []

  function switchTo(order: Order) {
    earlierOrders = [current, ...earlierOrders].filter(({ key, calls }) => calls.length > 0 && key !== order.key)
    current = order
  }
  /** Puts the current key into a request, also in place of an older key that a form or an answer may still hold. */
  const withCurrentKey = (request: FormRequest): FormRequest =>
    Object.fromEntries(
      Object.entries(request).map(([key, value]) => [
        key,
        key === IDEMPOTENCY_KEY || usedKeys.has(value) ? current.key : value,
      ]),
    )

  function contentOf(flow: FlowProgress, steps: Steps): OrderContent {
    const requests = requestsWithoutSecrets(flow.requests, steps)
    return validStepsOf(flow).flatMap((position) => {
      const request = requests[position + 1]
      const enteredNames = flow.enteredNames[position + 1] ?? []
      return request
        ? [
            {
              position,
              request: normalize(request),
              enteredNames: enteredNames.filter((key) => !usedKeys.has(request[key])),
            },
          ]
        : []
    })
  }

  return {
    currentKey: () => current.key,
    /** Whether the bank has accepted the current order, and no answer was lost. */
    isAccepted: () => current.calls.length > 0 && !current.calls.some(({ isLost }) => isLost),
    /** Saves the request of the current step, and finds the order that it belongs to, or starts another one. */
    submit(flow: FlowProgress, { request, enteredNames }: SentStep, steps: Steps): FlowProgress {
      const next = saveRequest(flow, { request: withCurrentKey(request), enteredNames }, steps)
      const content = contentOf(next, steps)
      const step = currentStep(next)
      const candidates = [current, ...earlierOrders].filter((order) => mayBeSameOrder(order, content, step))
      const same = candidates.find((order) => isRepeated(order, content, step)) ?? candidates[0]
      switchTo({ ...(same ?? (current.calls.length > 0 ? startOrder() : current)), draft: content })
      const requests = Object.entries(next.requests).map(([number, sent]) => [number, withCurrentKey(sent)])
      return { ...next, requests: Object.fromEntries(requests) }
    },
    /** Records a call of the current order that the bank has accepted, or whose answer was lost. */
    recordCall(flow: FlowProgress, steps: Steps, call: Pick<Call, 'rule' | 'isLost' | 'hasPin'>) {
      const position = currentStep(flow)
      const earlier = current.calls.filter((one) => one.position !== position || one.rule !== call.rule)
      // Once the bank has accepted the order with its PIN, a lost answer to an earlier step's check doesn't matter any more.
      const isPaid = call.hasPin && !call.isLost
      const isCheck = (one: Call) => !one.hasPin && one.position < position
      const known = earlier.map((one) => (isPaid && isCheck(one) ? { ...one, isLost: false } : one))
      current = { ...current, calls: [...known, { ...call, position, content: contentOf(flow, steps) }] }
    },
    /** Ends the current order: the next one gets another key, even with the same values. Orders in doubt are kept. */
    close(isPaid: boolean) {
      const left = isPaid ? earlierOrders : [current, ...earlierOrders]
      earlierOrders = left.filter(({ calls }) => calls.some(({ isLost }) => isLost))
      current = startOrder()
    },
  }
}
