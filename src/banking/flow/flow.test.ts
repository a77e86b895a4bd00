import { expect, test } from 'vitest'
import { beginFlow, changeStep, keepAnswer, savedDataOf, showStep, stepBack, submitStep } from './flow'
import type { Flow } from './flow'
import { readFlow } from './layout'

const header = (type: string) => [{ input_type: 'header', options: { name: 'head', type } }]

/** Buying, a detour that Back passes over, the way home, a receipt, and a step that is forgotten once it is left. */
const layout = readFlow({
  stepData: [
    {},
    {},
    { ignoreOnBack: true },
    { backToRoot: true },
    { page_field_configuration: header('2') },
    { backToClear: true },
    { page_field_configuration: [{ input_type: 'poswidget', options: { name: 'pos' } }] },
  ].map((step_data) => ({ step_data })),
})

const shown = (first: number, ...others: readonly number[]) => others.reduce(showStep, beginFlow(first))
const trailOf = (flow: Flow | string) => (typeof flow === 'string' ? flow : flow.trail)

test.each([
  ['to the step before', [0, 1], [0]],
  ['to a step that was jumped over: never', [0, 5], [0]],
  ['over steps that are passed over, all of them', [0, 1, 2, 6, 5], [0, 1]],
  ['out, where nothing else was shown', [2, 1], 'leave'],
  ['out of the first step, however one came to it', [1, 0], 'leave'],
  ['out of a receipt', [0, 1, 4], 'leave'],
  ['out of a step that the flow does not have', [9], 'leave'],
  ['home', [0, 1, 3], 'home'],
] as const)('Back leads %s', (_, [first, ...others], expected) => {
  expect(trailOf(stepBack(shown(first, ...others), layout))).toEqual(expected)
})

test('a step that was shown before is gone back to, and one that a field names leaves only those before it', () => {
  expect(showStep(shown(0, 1, 5), 1).trail).toEqual([0, 1])
  expect(changeStep(shown(0, 4, 5), 1).trail).toEqual([0, 1])
  expect(changeStep(shown(0, 1), 4).trail).toEqual([0, 1, 4])
})

test('going back keeps what was sent, but for a step that is to be forgotten', () => {
  const answer = { responseCode: 0, statusCode: 200 }
  const sent = (flow: Flow) => keepAnswer(submitStep(flow, { seats: 3 }), '1', answer)
  const bought = sent(showStep(sent(showStep(sent(beginFlow(0)), 1)), 5))
  const back = stepBack(bought, layout) as Flow
  expect([...back.submitted]).toEqual([0, 1])
  expect(Object.keys(back.requests)).toEqual(['1', '2'])
  expect(back.answers).toEqual({ 1: { 1: answer }, 2: { 1: answer } })
  expect([...(stepBack(back, layout) as Flow).submitted]).toEqual([0, 1])
})

test('fields read what the flow knows, and first what their own step has sent', () => {
  const context = { geoLocation: '0 0', serviceName: 'Bus tickets', previousData: { from: 'home' } }
  const flow = showStep(submitStep(beginFlow(0), { trip: 'BAGAN', serviceName: 'mine' }), 1)
  const requests = { 1: { trip: 'BAGAN', serviceName: 'mine' } }
  expect(savedDataOf(flow, context)).toEqual({ ...context, loadResponse: {}, request: requests, response: {} })
  expect(savedDataOf(stepBack(flow, layout) as Flow, context)).toMatchObject({ trip: 'BAGAN', serviceName: 'mine' })
})

/** Each of these steps is sent, and an answer names an id. */
const sentThrough = (...steps: readonly number[]) =>
  steps.reduce(
    (flow, position) => {
      const shown = flow ? showStep(flow, position) : beginFlow(position)
      const data = { transactionId: 100 + position }
      return keepAnswer(submitStep(shown, { at: position }), '1', { responseCode: 0, statusCode: 200, data })
    },
    undefined as Flow | undefined,
  )!

test.each<[string, Flow | string, string, number]>([
  ['goes on', sentThrough(0, 1, 5), '1 2 6', 105],
  ['goes back', stepBack(sentThrough(0, 1, 5), layout), '1 2', 101],
  ['goes back over steps that are passed over', stepBack(sentThrough(0, 1, 2, 6, 5), layout), '1 2', 101],
  ['takes the pencil of an earlier step', changeStep(sentThrough(0, 1, 5), 0), '1', 100],
  ['makes a choice that leads on unsent, where another was sent before', changeStep(sentThrough(0, 1), 4), '1', 100],
  ['is led back with what was chosen on the way', showStep(sentThrough(0, 1, 5), 1), '1 2 6', 105],
  ['goes back from there, too', stepBack(showStep(sentThrough(0, 1, 5), 1), layout), '1', 100],
])('only the steps on the way have a say: the user %s', (_, flow, numbers, transactionId) => {
  const { requests, answers, transactions } = flow as Flow
  expect([Object.keys(requests), Object.keys(answers)]).toEqual([numbers.split(' '), numbers.split(' ')])
  expect(transactions.at(-1)?.id).toBe(transactionId)
})
