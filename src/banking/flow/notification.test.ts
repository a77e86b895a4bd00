import { expect, test } from 'vitest'
import { readFlow } from './layout'
import { lacksLookup } from './notification'

const field = (input_type: string, options: object = {}) => ({
  input_type,
  options: { name: 'amount', responseBindFrom: 'previousData.amount', ...options },
})
const call = (value: string) => ({
  enabled: true,
  rules: [{ ruleIndex: '1', preCheck: { url: 'pay', method: 'POST', request: [{ key: 'amount', value }] } }],
})
const lookup = { onLoadAPICall: { enabled: true, config: { url: 'request', request: [] } } }

test.each([
  ['shows its amount', {}, [field('label')], {}, true],
  ['pays its amount', {}, [], call('previousData.amount'), true],
  ['asks the bank about it', lookup, [field('label')], call('previousData.amount'), false],
  ['fills it in, where the user can check it', {}, [field('text')], call('amount'), false],
  ['needs nothing of it', {}, [field('text', { responseBindFrom: undefined })], call('amount'), false],
])('a message opens a service that %s', (_, more, page_field_configuration, preCheckValidate, expected) => {
  const stepData = [{ step_data: { page_field_configuration, preCheckValidate } }]
  expect(lacksLookup(readFlow({ stepData, ...more }))).toBe(expected)
})
