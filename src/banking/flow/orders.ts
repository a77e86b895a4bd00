import { isAmount } from '@/forms/page/inputs/text'
import type { FormRequest } from '@/forms/page/types'
import { readAmount } from '@/store/bindings'
import { OWN_ID } from '../payment/ownId'
import { sameContent, currentStep, saveRequest, validStepsOf, withoutProofs } from './flow'
import type { FlowProgress, SentStep } from './flow'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

/** What an order says: of each step on the way what it has sent, without PINs, codes and captchas. */
type Words = readonly Readonly<SentStep & { position: number }>[]

/** A call that has named an order, and was accepted, or whose answer got lost. */
type Call = Readonly<{ position: number; rule: string; words: Words; isLost: boolean }>

type Order = Readonly<{
  id: string
  calls: readonly Call[]
  /** What it has said last. As long as there is no call, whatever the user changes belongs to it. */
  draft: Words
}>

/** How much somebody says who has said something else before. Only what the user has typed or chosen counts. */
function compare(words: Words, before: Words): 'the same' | 'more' | 'less' | 'something else' {
  const lacks = (some: Words, { position, request, own }: Words[number]) =>
    !some.some((one) => one.position === position) && own.some((name) => request[name] !== undefined)
  const contradicts = ({ position, request, own }: Words[number]) => {
    const other = before.find((one) => one.position === position)
    return other && [...own, ...other.own].some((name) => !sameContent(request[name], other.request[name]))
  }
  const [hasMore, hasLess] = [words.some((step) => lacks(before, step)), before.some((step) => lacks(words, step))]
  if (words.some(contradicts) || (hasMore && hasLess)) return 'something else'
  return hasMore ? 'more' : hasLess ? 'less' : 'the same'
}

/** Whether this can go out from the step as that order: the same once more, or as far as the user has come with it. */
const isAlike = ({ calls, draft }: Order, words: Words, step: number) =>
  (calls.length > 0 ? calls : [{ words: draft, position: undefined }]).every((call) => {
    const said = compare(words, call.words)
    return said === 'the same' || (said !== 'something else' && call.position !== step)
  })

/** Whether that order has gone out from there already, and has said no more anywhere. */
const isWhole = ({ calls }: Order, words: Words, step: number) =>
  calls.some(({ position }) => position === step) && !calls.some((call) => compare(words, call.words) === 'less')

/** Of several ticks, it doesn't matter which was made first. "5000.00" is the same money as "5000". */
function inOneForm(request: FormRequest): FormRequest {
  const write = (name: string, value: unknown) =>
    Array.isArray(value)
      ? value.map((one) => JSON.stringify(one)).sort()
      : (isAmount(name) && readAmount(value)?.toFixed()) || value
  return Object.fromEntries(Object.entries(request).map(([name, value]) => [name, write(name, value)]))
}

/**
 * The ids by which the bank knows an order that is sent again. Once it has taken one, or may have, whatever the user
 * changes makes another order with another id: under the old one they would get the old ticket. Changed back, it is the
 * old order again.
 */
export function createOrders(create: () => string) {
  const given = new Set<unknown>()
  function begin(): Order {
    const id = create()
    given.add(id)
    return { id, calls: [], draft: [] }
  }
  let present = begin()
  /** Those that were placed before it, the newest first. */
  let others: readonly Order[] = []

  function turnTo(order: Order) {
    others = [present, ...others].filter(({ id, calls }) => calls.length > 0 && id !== order.id)
    present = order
  }
  /** No record and no earlier answer brings another id into an order. */
  const name = (request: FormRequest): FormRequest =>
    Object.fromEntries(
      Object.entries(request).map(([key, value]) => [key, key === OWN_ID || given.has(value) ? present.id : value]),
    )

  function wordsOf(flow: FlowProgress, steps: Steps): Words {
    const requests = withoutProofs(flow.requests, steps)
    return validStepsOf(flow).flatMap((position) => {
      const request = requests[position + 1]
      const own = flow.own[position + 1] ?? []
      return request
        ? [{ position, request: inOneForm(request), own: own.filter((key) => !given.has(request[key])) }]
        : []
    })
  }

  return {
    present: () => present.id,
    /** The shown step is sent, and perhaps makes another order of it. */
    submit(flow: FlowProgress, { request, own }: SentStep, steps: Steps): FlowProgress {
      const next = saveRequest(flow, { request: name(request), own }, steps)
      const words = wordsOf(next, steps)
      const step = currentStep(next)
      const alike = [present, ...others].filter((order) => isAlike(order, words, step))
      const same = alike.find((order) => isWhole(order, words, step)) ?? alike[0]
      turnTo({ ...(same ?? (present.calls.length > 0 ? begin() : present)), draft: words })
      const requests = Object.entries(next.requests).map(([number, sent]) => [number, name(sent)])
      return { ...next, requests: Object.fromEntries(requests) }
    },
    /** The bank has accepted a call that named the order, or its answer got lost. */
    place(flow: FlowProgress, steps: Steps, rule: string, isLost: boolean) {
      const position = currentStep(flow)
      const earlier = present.calls.filter((call) => call.position !== position || call.rule !== rule)
      present = { ...present, calls: [...earlier, { position, rule, words: wordsOf(flow, steps), isLost }] }
    },
    /** The order is over: what follows is another one, even if it says the same. Only those in doubt are remembered. */
    close(isPaid: boolean) {
      const left = isPaid ? others : [present, ...others]
      others = left.filter(({ calls }) => calls.some(({ isLost }) => isLost))
      present = begin()
    },
  }
}
