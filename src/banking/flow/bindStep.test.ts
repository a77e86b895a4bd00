import { expect, test } from 'vitest'
import { bindStep } from './bindStep'
import { readFlow } from './layout'

const bound = { responseBindFrom: 'loadResponse.data.due' }

test.each([
  ['the amount due', { responseCode: 0, data: { due: 900 } }, 900],
  ["no amount, and not the page's default, if it has failed to load", { responseCode: 1 }, '-'],
])('a step shows %s', (_, loadResponse, shown) => {
  const amount = { input_type: 'hidden', options: { name: 'amount', defaultValue: '1000', ...bound } }
  const flow = readFlow({
    stepData: [{ step_data: { page_field_configuration: [amount] } }],
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  const { page_field_configuration: rows } = bindStep(flow, 0, { loadResponse }, '0925')
  expect(rows[0]?.row[0]?.options.defaultValue).toBe(shown)
})
