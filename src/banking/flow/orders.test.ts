import { expect, test } from 'vitest'
import { beginFlow, goToStep } from './flow'
import { readFlow } from './layout'
import { createOrders } from './orders'

const field = (input_type: string, name: string, type?: string) => ({ input_type, options: { name, type } })
const proofs = [field('text', 'pin_1', 'password'), field('otp', 'code'), field('captcha', 'letters')]
const { steps } = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [field('text', 'seats')] } },
    { step_data: { page_field_configuration: [field('text', 'tip'), ...proofs] } },
  ],
})

type End = 'lost' | 'refused' | 'accepted'
type Payment = Readonly<{
  seats: number
  tip?: number
  extras?: readonly string[]
  amount?: string
  pin?: string
  code?: string
  letters?: string
  /** What the page itself has brought. */
  time?: string
  check?: End
  end?: End
}>

/** Checks and pays each of them in one service, and tells the id of each call. */
function pay(...payments: readonly (Payment | 'receipt')[]) {
  let made = 0
  const orders = createOrders(() => `${++made}`)
  return payments
    .flatMap((payment) => {
      if (payment === 'receipt') return orders.close(true)
      const { seats, time, check = 'refused', end = 'accepted', ...typed } = payment
      const call = (flow: ReturnType<typeof beginFlow>, how: End) => {
        if (how !== 'refused') orders.place(flow, steps, '1', how === 'lost')
        return orders.present()
      }
      // What the forms hold is still the first id.
      const first = orders.submit(beginFlow(0), { request: { seats, time, once: '1' }, own: ['seats'] }, steps)
      const checked = check === 'refused' ? '' : call(first, check)
      const second = { request: { ...typed, time, once: '1' }, own: Object.keys(typed) }
      const sent = orders.submit(goToStep(first, 1), second, steps)
      expect([sent.requests[1]!.once, sent.requests[2]!.once]).toEqual([orders.present(), orders.present()])
      return checked + call(sent, end)
    })
    .filter((id) => id !== undefined)
    .join(' ')
}

const bought = { seats: 3, tip: 1 }

test.each<[string, readonly (Payment | 'receipt')[], string]>([
  ['sent again', [bought, bought], '1 1'],
  [
    'sent again with another PIN, code and captcha, at another time',
    [
      { ...bought, pin: '1', code: '1', letters: 'A', time: '10:01' },
      { ...bought, pin: '2', code: '2', letters: 'B', time: '10:02' },
    ],
    '1 1',
  ],
  [
    'sent again with the same ticks, made in another order',
    [
      { ...bought, extras: ['food', 'bed'] },
      { ...bought, extras: ['bed', 'food'] },
    ],
    '1 1',
  ],
  [
    'sent again with the same amount, typed in another way',
    [
      { ...bought, amount: '5000' },
      { ...bought, amount: '5000.00' },
    ],
    '1 1',
  ],
  ['changed in an earlier step', [bought, { seats: 2 }, { seats: 2 }], '1 2 2'],
  ['changed in the step that pays', [bought, { seats: 3, tip: 2 }], '1 2'],
  ['changed, and back again', [bought, { seats: 2 }, bought], '1 2 1'],
  ['changed after a refusal', [{ ...bought, end: 'refused' }, { seats: 2 }], '1 1'],
  [
    'changed after its check was accepted, and back again',
    [
      { ...bought, check: 'accepted', end: 'refused' },
      { seats: 2, check: 'accepted', end: 'refused' },
      { ...bought, check: 'accepted', end: 'lost' },
    ],
    '11 22 11',
  ],
  [
    'changed to what its check refuses, and back again',
    [
      { ...bought, check: 'accepted', end: 'lost' },
      { seats: 2, end: 'refused' },
      { ...bought, check: 'accepted' },
    ],
    '11 2 11',
  ],
  ['made once more after its receipt', [bought, 'receipt', bought], '1 2'],
  [
    'made once more after its receipt, though an answer got lost',
    [{ ...bought, end: 'lost' }, 'receipt', bought],
    '1 2',
  ],
  [
    'sent again after a doubt, with another one between',
    [{ ...bought, end: 'lost' }, { seats: 2 }, 'receipt', bought],
    '1 2 1',
  ],
  [
    'begun like one in doubt, and then another one',
    [
      { ...bought, end: 'lost' },
      { seats: 2 },
      'receipt',
      { seats: 3, tip: 5, check: 'accepted' },
      { ...bought, check: 'accepted' },
    ],
    '1 2 33 31',
  ],
])('an order that is %s', (_, payments, expected) => {
  expect(pay(...payments)).toBe(expected)
})
