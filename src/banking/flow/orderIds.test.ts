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
function pay(...payments: readonly (Payment | 'receipt')[]) {
  let made = 0
  const ids = createOrderIds(() => `ID${++made}`)
  return payments
    .flatMap((payment) => {
      if (payment === 'receipt') return ids.close()
      const { seats, isRefused, isLost = false, ...typed } = payment
      const first = beginFlow(0)
      const shown = showStep(submitStep(first, ids.name({ seats }, first, steps)), 1)
      // What the form holds is still the first id.
      const request = ids.name({ ...typed, once: 'ID1' }, shown, steps)
      if (!isRefused) ids.take(submitStep(shown, request), steps, isLost)
      return request.once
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
] as const)('an order that is %s', (_, payments, expected) => {
  expect(pay(...payments).join(' ')).toBe(expected)
})
