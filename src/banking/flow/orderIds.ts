import { shownStep } from './flow'
import type { Flow } from './flow'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

type Taken = Readonly<{
  step: number
  id: string
  /** What the order says; nothing once the user has gone on from it, as whatever they send there next is another one. */
  words?: string
  isInDoubt: boolean
}>

/**
 * The ids by which the bank knows an order that is sent again. If the user changes an order that the bank has taken, or
 * may have, it gets a new id. Under the old one, the user would get the old ticket.
 */
export function createOrderIds(create: () => string) {
  const given = new Set<unknown>()
  function renew() {
    const next = create()
    given.add(next)
    return next
  }
  let id = renew()
  let taken: readonly Taken[] = []

  /** A code or a PIN that is typed anew makes no other order. */
  const wordsOf = ({ requests }: Flow, steps: Steps) =>
    JSON.stringify(
      Object.entries(requests).flatMap(([number, request]) =>
        Object.entries(request)
          .filter(([name, value]) => !steps[Number(number) - 1]?.proofs.has(name) && !given.has(value))
          .map((said) => [number, ...said]),
      ),
    )

  return {
    present: () => id,
    /** The flow whose shown step is being sent, under the id of its order. */
    name(flow: Flow, steps: Steps): Flow {
      const words = wordsOf(flow, steps)
      const earlier = taken.filter(({ step }) => step === shownStep(flow))
      const same = earlier.find((order) => order.words === words)
      if (same) id = same.id
      else if (earlier.some((order) => order.id === id)) id = renew()
      const requests = Object.entries(flow.requests).map(([number, request]) => [
        number,
        Object.fromEntries(Object.entries(request).map(([name, value]) => [name, given.has(value) ? id : value])),
      ])
      return { ...flow, requests: Object.fromEntries(requests) }
    },
    /** The bank has taken what the shown step has sent, or may have. */
    take(flow: Flow, steps: Steps, isInDoubt: boolean) {
      const order = { step: shownStep(flow), words: wordsOf(flow, steps), id, isInDoubt }
      const others = taken.filter(({ step, words }) => step !== order.step || words !== order.words)
      taken = [...others, order]
    },
    /** The user has been led on by what the bank has taken. */
    leadOn() {
      taken = taken.map((order) => (order.isInDoubt ? order : { ...order, words: undefined }))
    },
    /** The user knows that it is done: what follows is another order, even if it says the same. */
    close() {
      // Nothing is in doubt under the id of an order that is done.
      taken = taken.filter((order) => order.isInDoubt && order.id !== id)
      id = renew()
    },
  }
}
