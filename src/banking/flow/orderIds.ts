import type { FormRequest } from '@/forms/page/types'
import { shownStep, submitStep } from './flow'
import type { Flow } from './flow'
import type { FlowLayout } from './layout'

type Steps = FlowLayout['steps']

/**
 * The ids by which the bank knows an order that is sent again. One that says something else than what the bank has taken,
 * or may have, needs another id: under the old one the user would get the old ticket.
 */
export function createOrderIds(create: () => string) {
  const given = new Set<unknown>()
  function renew() {
    const next = create()
    given.add(next)
    return next
  }
  let id = renew()
  let taken: readonly Readonly<{ step: number; words: string; id: string; isInDoubt: boolean }>[] = []

  /** A code or a PIN that is typed anew makes no other order. */
  const wordsOf = ({ trail, requests }: Flow, steps: Steps) =>
    JSON.stringify(
      trail.map((position) =>
        Object.entries(requests[position + 1] ?? {}).filter(
          ([name, value]) => !steps[position]?.proofs.has(name) && !given.has(value),
        ),
      ),
    )

  return {
    present: () => id,
    /** The request of the shown step, under the id of its order. */
    name(request: FormRequest, flow: Flow, steps: Steps): FormRequest {
      const words = wordsOf(submitStep(flow, request), steps)
      const earlier = taken.filter(({ step }) => step === shownStep(flow))
      const same = earlier.find((order) => order.words === words)
      if (same) id = same.id
      else if (earlier.some((order) => order.id === id)) id = renew()
      return Object.fromEntries(Object.entries(request).map(([name, value]) => [name, given.has(value) ? id : value]))
    },
    /** The bank has taken what the shown step has sent, or may have. */
    take(flow: Flow, steps: Steps, isInDoubt: boolean) {
      const order = { step: shownStep(flow), words: wordsOf(flow, steps), id, isInDoubt }
      const others = taken.filter(({ step, words }) => step !== order.step || words !== order.words)
      taken = [...others, order]
    },
    /** The user knows that it is done: what follows is another order, even if it says the same. */
    close() {
      taken = taken.filter(({ isInDoubt }) => isInDoubt)
      id = renew()
    },
  }
}
