import { expect, test } from 'vitest'
import { requestKey } from '@/forms/page/requestKey'
import { awaitedId, beginFlow, jumpToStep, closeOrder, saveAnswer, goToStep, stepBack, saveRequest } from './flow'
import type { FlowProgress } from './flow'
import { readFlow } from './layout'
import { savedDataOf } from './savedData'

const header = (type: string) => [{ input_type: 'header', options: { name: 'head', type } }]

/** A PIN and a choice, buying, a detour that Back passes over, the way home, a receipt, and a step that is forgotten once it is left. */
const layout = readFlow({
  stepData: [
    {
      page_field_configuration: [
        { input_type: 'text', options: { name: 'pin', type: 'password' } },
        { input_type: 'radio', options: { name: 'whom' } },
        { input_type: 'wallet-widget', options: { from: { name: 'wallet' } } },
        { input_type: 'label', options: { name: 'total' } },
        { input_type: 'hidden', options: { name: 'kyats' } },
        { input_type: 'occurrence', options: { name: 'when' } },
      ],
    },
    {},
    { ignoreOnBack: true },
    { backToRoot: true },
    { page_field_configuration: header('2') },
    { backToClear: true },
    { page_field_configuration: [{ input_type: 'poswidget', options: { name: 'pos' } }] },
  ].map((step_data) => ({ step_data })),
})

const shown = (first: number, ...others: readonly number[]) => others.reduce(goToStep, beginFlow(first))
const trailOf = (flow: FlowProgress | string) =>
  typeof flow === 'string' ? flow : flow.backStack.map(({ position }) => position)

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
  expect(trailOf(goToStep(shown(0, 1, 5), 1))).toEqual([0, 1])
  expect(trailOf(jumpToStep(shown(0, 4, 5), 1))).toEqual([0, 1])
  expect(trailOf(jumpToStep(shown(0, 1), 4))).toEqual([0, 1, 4])
})

const send = (flow: FlowProgress, request: Readonly<Record<string, unknown>>) =>
  saveRequest(flow, { request, own: Object.keys(request) }, layout.steps)

test('fields read what the flow knows, and first what their own step has sent', () => {
  const context = { geoLocation: '0 0', serviceName: 'Bus tickets', previousData: { from: 'home' } }
  const flow = goToStep(send(beginFlow(0), { trip: 'BAGAN', serviceName: 'mine' }), 1)
  const requests = { 1: { trip: 'BAGAN', serviceName: 'mine' } }
  expect(savedDataOf(flow, context)).toEqual({ ...context, loadResponse: {}, request: requests, response: {} })
  expect(savedDataOf(stepBack(flow, layout) as FlowProgress, context)).toMatchObject({
    trip: 'BAGAN',
    serviceName: 'mine',
  })
})

/** Each of these steps is sent, and an answer names an id. */
const sentThrough = (...steps: readonly number[]) =>
  steps.reduce(
    (flow, position) => {
      const shown = flow ? goToStep(flow, position) : beginFlow(position)
      const data = { transactionId: 100 + position }
      return saveAnswer(send(shown, { at: position }), '1', { responseCode: 0, statusCode: 200, data })
    },
    undefined as FlowProgress | undefined,
  )!

const bought = sentThrough(0, 1, 5)
const edited = jumpToStep(bought, 0)
const scheduled = goToStep(goToStep(send(edited, { at: 1, total: 1, when: { day: 1 } }), 1), 5)
const rechosen = goToStep(send(jumpToStep(sentThrough(0, 1, 2, 5), 0), { whom: 'me' }), 1)

test.each<[string, FlowProgress | string, string, number | undefined]>([
  ['goes on', bought, '1 2 6', 105],
  ['goes back', stepBack(sentThrough(0, 1, 2), layout), '1 2', 101],
  ['goes back over steps that are passed over', stepBack(sentThrough(0, 1, 2, 6), layout), '1 2', 101],
  ['makes a choice that leads on unsent, where another was sent before', jumpToStep(sentThrough(0, 1), 4), '1', 100],
  ['is led back with what was chosen on the way', goToStep(bought, 1), '1 2 6', 105],
  ['goes back from there, too', stepBack(goToStep(bought, 1), layout), '1', 100],
  [
    'looks at that choice once more, and goes back',
    stepBack(goToStep(goToStep(sentThrough(0, 1, 2), 1), 2), layout),
    '1 2 3',
    102,
  ],
  [
    'goes back from a step that is to be forgotten, though it was led back from it before',
    stepBack(goToStep(goToStep(bought, 1), 5), layout),
    '1 2',
    101,
  ],
  ['edits an earlier step', edited, '1 2', 100],
  ['corrects an earlier step, and is led past the next one', goToStep(send(edited, { at: 9 }), 5), '1 2', 101],
  ['chooses otherwise there, and is led past the next one', goToStep(send(edited, { whom: 'me' }), 5), '1', undefined],
  [
    'corrects an earlier step, whose total follows, and is led past the next one',
    goToStep(send(jumpToStep(scheduled, 0), { at: 9, total: 9, kyats: 9, when: { day: 1 } }), 5),
    '1 2',
    undefined,
  ],
  [
    'picks another wallet there, and is led past the next one',
    goToStep(send(edited, { wallet: 7 }), 5),
    '1',
    undefined,
  ],
  [
    'chooses otherwise there, then corrects it from the next one, and is led past the others',
    goToStep(send(jumpToStep(rechosen, 0), { whom: 'me', at: 9 }), 5),
    '1',
    undefined,
  ],
  ['edits an earlier step, and then takes another way', goToStep(edited, 3), '1', 100],
  ['edits an earlier step, and goes back in the middle of that', stepBack(goToStep(edited, 1), layout), '1', 100],
])('only the steps on the way have a say: the user %s', (_, flow, numbers, transactionId) => {
  expect(Object.keys((flow as FlowProgress).requests)).toEqual(numbers.split(' '))
  expect(awaitedId(flow as FlowProgress)).toBe(transactionId)
})

test.each<[string, FlowProgress, number, Readonly<Record<string, number | string>>, boolean]>([
  ['the same', sentThrough(0), 0, { at: 0 }, true],
  ['another PIN', sentThrough(0), 0, { at: 0, pin: '2' }, true],
  ['something else', sentThrough(0), 0, { at: 9 }, false],
  ['the same, after an earlier step was edited', goToStep(jumpToStep(sentThrough(0, 1, 2), 0), 1), 1, { at: 1 }, false],
  ['the same, after a rule has led back from it', goToStep(goToStep(sentThrough(0, 1, 2), 1), 2), 2, { at: 2 }, false],
])('a step that sends %s: whether its old answers still count', (_, flow, position, request, expected) => {
  expect(position + 1 in send(flow, request).answers).toBe(expected)
})

test.each([
  { name: 'pin', type: 'Password' },
  { name: 'transactionPin', type: 'number' },
  { name: 'transactionPin_1' },
])('what was typed in a field %j goes with its order', (options) => {
  const { steps } = readFlow({
    stepData: [{ step_data: { page_field_configuration: [{ input_type: 'text', options }] } }],
  })
  const request = { amount: '500', [requestKey(options.name)]: '1357' }
  const flow = saveRequest(beginFlow(0), { request, own: Object.keys(request) }, steps)
  expect(closeOrder(flow, steps).requests).toEqual({ 1: { amount: '500' } })
})
