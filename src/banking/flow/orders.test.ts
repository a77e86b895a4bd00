import { expect, test } from 'vitest'
import { beginFlow, goToStep } from './flow'
import { readFlow } from './layout'
import { createOrders } from './orders'

const field = (input_type: string, name: string, type?: string) => ({ input_type, options: { name, type } })
const secrets = [field('text', 'pin_1', 'password'), field('otp', 'code'), field('captcha', 'letters')]
const { steps } = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [field('text', 'seats')] } },
    { step_data: { page_field_configuration: [field('text', 'tip'), ...secrets] } },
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
  /** A value that the page fills in, not the user. */
  time?: string
  check?: End
  end?: End
}>

/** Checks and pays each order in one service. Returns the keys of all payments, and of all checks that weren't refused. */
function pay(...payments: readonly (Payment | 'receipt')[]) {
  let made = 0
  const orders = createOrders(() => `${++made}`)
  return payments
    .flatMap((payment) => {
      if (payment === 'receipt') return orders.close(true)
      const { seats, time, check = 'refused', end = 'accepted', ...typed } = payment
      const call = (flow: ReturnType<typeof beginFlow>, how: End) => {
        if (how !== 'refused') orders.recordCall(flow, steps, { rule: '1', isLost: how === 'lost' })
        return orders.currentKey()
      }
      // The forms still hold the first key.
      const first = orders.submit(beginFlow(0), { request: { seats, time, once: '1' }, enteredNames: ['seats'] }, steps)
      const checked = check === 'refused' ? '' : call(first, check)
      const second = { request: { ...typed, time, once: '1' }, enteredNames: Object.keys(typed) }
      const sent = orders.submit(goToStep(first, 1), second, steps)
      expect([sent.requests[1]!.once, sent.requests[2]!.once]).toEqual([orders.currentKey(), orders.currentKey()])
      return checked + call(sent, end)
    })
    .filter((id) => id !== undefined)
    .join(' ')
}

const bought = { seats: 3, tip: 1 }

test.each<[string, readonly (Payment | 'receipt')[], string]>([
  ['sent again', [bought, bought], '1 1'],
  [
    'sent again with another PIN, OTP and captcha, at another time',
    [
      { ...bought, pin: '1', code: '1', letters: 'A', time: '10:01' },
      { ...bought, pin: '2', code: '2', letters: 'B', time: '10:02' },
    ],
    '1 1',
  ],
  [
    'sent again with the same boxes ticked in another sequence',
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
  ['changed, and changed back', [bought, { seats: 2 }, bought], '1 2 1'],
  ['changed after a refusal', [{ ...bought, end: 'refused' }, { seats: 2 }], '1 1'],
  [
    'changed after its check was accepted, and changed back',
    [
      { ...bought, check: 'accepted', end: 'refused' },
      { seats: 2, check: 'accepted', end: 'refused' },
      { ...bought, check: 'accepted', end: 'lost' },
    ],
    '11 22 11',
  ],
  [
    'changed, then refused by its check, and changed back',
    [
      { ...bought, check: 'accepted', end: 'lost' },
      { seats: 2, end: 'refused' },
      { ...bought, check: 'accepted' },
    ],
    '11 2 11',
  ],
  ['repeated after its receipt', [bought, 'receipt', bought], '1 2'],
  ['repeated after its receipt, though an answer was lost', [{ ...bought, end: 'lost' }, 'receipt', bought], '1 2'],
  [
    'in doubt, and sent again after another order',
    [{ ...bought, end: 'lost' }, { seats: 2 }, 'receipt', bought],
    '1 2 1',
  ],
  [
    'the same as one in doubt at first, and then different',
    [
      { ...bought, end: 'lost' },
      { seats: 2 },
      'receipt',
      { seats: 3, tip: 5, check: 'accepted' },
      { ...bought, check: 'accepted' },
    ],
    '1 2 33 31',
  ],
])('the bank gets the right idempotency keys for an order that is %s', (_, payments, expected) => {
  expect(pay(...payments)).toBe(expected)
})
