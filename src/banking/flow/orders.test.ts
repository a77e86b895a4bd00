import { expect, test } from 'vitest'
import type { ApiResponse } from '@/network/types'
import { beginFlow, goToStep, saveRequest } from './flow'
import type { FlowProgress, SentStep } from './flow'
import { readFlow } from './layout'
import { createOrders } from './orders'

const field = (input_type: string, name: string, type?: string) => ({ input_type, options: { name, type } })
const secrets = [field('text', 'pin_1', 'password'), field('otp', 'code'), field('captcha', 'letters')]
const { steps } = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [field('text', 'seats')] } },
    {
      step_data: {
        page_field_configuration: [field('text', 'tip'), ...secrets],
        preCheckValidate: { enabled: true, rules: [{ preCheck: { url: 'pay' } }] },
      },
    },
  ],
})

const codes = { accepted: 0, refused: 1, lost: 2 }
type End = keyof typeof codes
type Payment = Readonly<{
  seats: number
  tip?: number
  pin?: string
  code?: string
  letters?: string
  /** A value that the page fills in, not the user. */
  time?: string
  check?: End
  end?: End
}>

/** Checks and pays each order in one service. Returns the keys of all payments, and of all checks that weren't refused. */
function pay(...payments: readonly Payment[]) {
  let made = 0
  const orders = createOrders(() => `${++made}`)
  return payments
    .map(({ seats, time, check = 'refused', end = 'accepted', ...typed }) => {
      const submit = (flow: FlowProgress, sent: SentStep) => orders.submit(saveRequest(flow, sent, steps), steps)
      const call = (flow: FlowProgress, how: End, next: string) => {
        const answer = { responseCode: codes[how] } as ApiResponse
        const action =
          how === 'accepted' ? { type: '1', actionStep: next } : how === 'refused' ? { type: '2' } : undefined
        if (how !== 'refused') orders.accept(orders.currentKey())
        orders.record(flow, steps, { answer, action, mayHavePaid: how !== 'refused' }, orders.currentKey())
        return orders.currentKey()
      }
      const first = submit(beginFlow(0), { request: { seats, time }, enteredNames: ['seats'] })
      const checked = check === 'refused' ? '' : call(first, check, '2')
      const second = submit(goToStep(first, 1), { request: { ...typed, time }, enteredNames: Object.keys(typed) })
      return checked + call(second, end, '3')
    })
    .join(' ')
}

const bought = { seats: 3, tip: 1 }
const unanswered: Payment = { ...bought, end: 'lost' }

test.each<[string, readonly Payment[], string]>([
  ['accepted, and sent again', [bought, bought], '1 2'],
  ['sent again after a lost answer', [unanswered, bought], '1 1'],
  [
    'sent again after a lost answer with another PIN, OTP and captcha, at another time',
    [
      { ...unanswered, pin: '1', code: '1', letters: 'A', time: '10:01' },
      { ...bought, pin: '2', code: '2', letters: 'B', time: '10:02' },
    ],
    '1 1',
  ],
  ['changed in an earlier step', [bought, { seats: 2, end: 'lost' }, { seats: 2 }], '1 2 2'],
  ['changed in the step that pays', [bought, { seats: 3, tip: 2 }], '1 2'],
  ['changed after a lost answer, and changed back', [unanswered, { seats: 2 }, bought], '1 2 1'],
  ['changed after a refusal', [{ ...bought, end: 'refused' }, { seats: 2 }], '1 1'],
  [
    'changed after its check was accepted, and changed back',
    [
      { ...bought, check: 'accepted', end: 'refused' },
      { seats: 2, check: 'accepted', end: 'refused' },
      { ...bought, check: 'accepted', end: 'lost' },
    ],
    '11 22 33',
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
  [
    'the same as one in doubt at first, and then different',
    [unanswered, { seats: 2 }, { seats: 3, tip: 5, check: 'accepted' }, { ...bought, check: 'accepted' }],
    '1 2 13 11',
  ],
])('the bank gets the right idempotency keys for an order that is %s', (_, payments, expected) => {
  expect(pay(...payments)).toBe(expected)
})
