import { expect, test } from 'vitest'
import { beginFlow, showStep, submitStep } from './flow'
import { readFlow } from './layout'
import { createOrderIds } from './orderIds'

const field = (input_type: string, name: string, type?: string) => ({ input_type, options: { name, type } })
const { steps } = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [field('text', 'seats')] } },
    {
      step_data: {
        page_field_configuration: [field('text', 'tip'), field('text', 'pin_1', 'password'), field('otp', 'code')],
      },
    },
  ],
})

type Payment = Readonly<{ seats: number; tip?: number; pin?: string; code?: string; isRefused?: true; isLost?: true }>

/** Pays each of them in one service, and tells under which id the bank gets it. */
function pay(...payments: readonly (Payment | 'receipt' | 'another page')[]) {
  let made = 0
  const ids = createOrderIds(() => `ID${++made}`)
  return payments
    .flatMap((payment) => {
      if (payment === 'receipt') return ids.close()
      if (payment === 'another page') return ids.leadOn()
      const { seats, isRefused, isLost = false, ...typed } = payment
      // What the forms hold is still the first id.
      const shown = showStep(ids.name(submitStep(beginFlow(0), { seats, once: 'ID1' }), steps), 1)
      const sent = ids.name(submitStep(shown, { ...typed, once: 'ID1' }), steps)
      if (!isRefused) ids.take(sent, steps, isLost)
      expect(sent.requests[1]!.once).toBe(sent.requests[2]!.once)
      return sent.requests[2]!.once
    })
    .filter((id) => id !== undefined)
}

test.each([
  ['sent again', [{ seats: 3 }, { seats: 3 }], 'ID1 ID1'],
  [
    'sent again with another PIN and code',
    [
      { seats: 3, pin: '1', code: '1' },
      { seats: 3, pin: '2', code: '2' },
    ],
    'ID1 ID1',
  ],
  ['changed in an earlier step', [{ seats: 3 }, { seats: 2 }, { seats: 2 }], 'ID1 ID2 ID2'],
  [
    'changed in the step that pays',
    [
      { seats: 3, tip: 1 },
      { seats: 3, tip: 2 },
    ],
    'ID1 ID2',
  ],
  ['changed, and back again', [{ seats: 3 }, { seats: 2 }, { seats: 3 }], 'ID1 ID2 ID1'],
  ['changed after a refusal', [{ seats: 3, isRefused: true }, { seats: 2 }], 'ID1 ID1'],
  [
    'sent again after a doubt, with another one between',
    [{ seats: 3, isLost: true }, { seats: 2 }, 'receipt', { seats: 3 }],
    'ID1 ID2 ID1',
  ],
  ['made once more after its receipt', [{ seats: 3 }, 'receipt', { seats: 3 }], 'ID1 ID2'],
  ['made once more after another page', [{ seats: 3 }, 'another page', { seats: 3 }], 'ID1 ID2'],
  [
    'sent again after a doubt that has led to another page',
    [{ seats: 3, isLost: true }, 'another page', { seats: 3 }],
    'ID1 ID1',
  ],
] as const)('an order that is %s', (_, payments, expected) => {
  expect(pay(...payments).join(' ')).toBe(expected)
})

test('an order that is done lends its id to no other one, though an answer got lost on the way', () => {
  let made = 0
  const ids = createOrderIds(() => `ID${++made}`)
  const ask = () => ids.name(submitStep(beginFlow(0), { seats: 3 }), steps)
  ids.take(ask(), steps, true)
  ids.close()
  ask()
  expect(ids.present()).toBe('ID2')
})
