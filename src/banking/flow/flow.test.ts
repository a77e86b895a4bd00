import { expect, test } from 'vitest'
import { requestKey } from '@/forms/page/requestKey'
import { awaitedId, beginFlow, jumpToStep, saveAnswer, goToStep, stepBack, saveRequest, startNextOrder } from './flow'
import type { FlowProgress } from './flow'
import { readFlow } from './layout'
import { savedDataOf } from './savedData'

const header = (type: string) => [{ input_type: 'header', options: { name: 'head', type } }]
const inner = [{ input_type: 'header', options: { name: 'head', header: { type: '2' } } }]

/**
 * The steps: a PIN and choices, a purchase, one that Back skips, one from which Back leads home, a receipt, one that
 * Back clears, a card reader, and one that shows the status of a check.
 */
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
    { page_field_configuration: inner },
  ].map((step_data) => ({ step_data })),
})

const visited = (first: number, ...others: readonly number[]) => others.reduce(goToStep, beginFlow(first))
const positionsOf = (flow: FlowProgress | string) =>
  typeof flow === 'string' ? flow : flow.backStack.map(({ position }) => position)

test.each([
  ['to the step before', [0, 1], [0]],
  ['to the last visible step, not to those between them', [0, 5], [0]],
  ['over several steps that Back skips', [0, 1, 2, 6, 5], [0, 1]],
  ['out of the service, if Back skips all earlier steps', [2, 1], 'leave'],
  ['out of the service from the first step, also after other steps', [1, 0], 'leave'],
  ['out of the service from a receipt', [0, 1, 4], 'leave'],
  ['from the status of a check to the step before', [0, 1, 7], [0, 1]],
  ['out of the service from a step that it does not have', [9], 'leave'],
  ['home', [0, 1, 3], 'home'],
] as const)('Back leads %s', (_, [first, ...others], expected) => {
  expect(positionsOf(stepBack(visited(first, ...others), layout))).toEqual(expected)
})

test('after a return to an earlier step, Back leads only to the steps before it', () => {
  expect(positionsOf(goToStep(visited(0, 1, 5), 1))).toEqual([0, 1])
  expect(positionsOf(jumpToStep(visited(0, 4, 5), 1))).toEqual([0, 1])
  expect(positionsOf(jumpToStep(visited(0, 1), 4))).toEqual([0, 1, 4])
})

const send = (flow: FlowProgress, request: Readonly<Record<string, unknown>>) =>
  saveRequest(flow, { request, enteredNames: Object.keys(request) }, layout.steps)

test("fields read the flow's values, but their own step's last request takes precedence", () => {
  const context = { geoLocation: '0 0', serviceName: 'Bus tickets', previousData: { from: 'home' } }
  const flow = goToStep(send(beginFlow(0), { trip: 'BAGAN', serviceName: 'mine' }), 1)
  const requests = { 1: { trip: 'BAGAN', serviceName: 'mine' } }
  expect(savedDataOf(flow, context)).toEqual({ ...context, loadResponse: {}, request: requests, response: {} })
  expect(savedDataOf(stepBack(flow, layout) as FlowProgress, context)).toMatchObject({
    trip: 'BAGAN',
    serviceName: 'mine',
  })
})

/** Sends each of these steps. Each answer has a transaction id. */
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
  ['goes back over steps that Back skips', stepBack(sentThrough(0, 1, 2, 6), layout), '1 2', 101],
  ['leaves an already sent step by a link, without sending it again', jumpToStep(sentThrough(0, 1), 4), '1', 100],
  ['is led back by a rule', goToStep(bought, 1), '1 2 6', 105],
  ['is led back by a rule, and then goes back', stepBack(goToStep(bought, 1), layout), '1', 100],
  [
    'is led back by a rule, comes to the later step again, and goes back',
    stepBack(goToStep(goToStep(sentThrough(0, 1, 2), 1), 2), layout),
    '1 2 3',
    102,
  ],
  [
    'goes back from a step that Back clears, after a rule had led back from it',
    stepBack(goToStep(goToStep(bought, 1), 5), layout),
    '1 2',
    101,
  ],
  ['edits an earlier step', edited, '1 2', 100],
  ['corrects a text in an earlier step, and skips the next one', goToStep(send(edited, { at: 9 }), 5), '1 2', 101],
  [
    'changes a choice in an earlier step, and skips the next one',
    goToStep(send(edited, { whom: 'me' }), 5),
    '1',
    undefined,
  ],
  [
    'corrects a text in an earlier step, which changes its total, and skips the next one',
    goToStep(send(jumpToStep(scheduled, 0), { at: 9, total: 9, kyats: 9, when: { day: 1 } }), 5),
    '1 2',
    undefined,
  ],
  [
    'chooses another wallet in an earlier step, and skips the next one',
    goToStep(send(edited, { wallet: 7 }), 5),
    '1',
    undefined,
  ],
  [
    'changes a choice in an earlier step, then corrects a text there, and skips the next ones',
    goToStep(send(jumpToStep(rechosen, 0), { whom: 'me', at: 9 }), 5),
    '1',
    undefined,
  ],
  ['edits an earlier step, and then comes to a new one', goToStep(edited, 3), '1', 100],
  ['edits an earlier step, and goes back from the next one', stepBack(goToStep(edited, 1), layout), '1', 100],
])('requests and answers of skipped steps are removed: the user %s', (_, flow, numbers, transactionId) => {
  expect(Object.keys((flow as FlowProgress).requests)).toEqual(numbers.split(' '))
  expect(awaitedId(flow as FlowProgress)).toBe(transactionId)
})

test.each<[string, FlowProgress, number, Readonly<Record<string, number | string>>, boolean]>([
  ['the same', sentThrough(0), 0, { at: 0 }, true],
  ['another PIN', sentThrough(0), 0, { at: 0, pin: '2' }, true],
  ['something else', sentThrough(0), 0, { at: 9 }, false],
  ['the same, after an earlier step was edited', goToStep(jumpToStep(sentThrough(0, 1, 2), 0), 1), 1, { at: 1 }, false],
  ['the same, after a rule has led back from it', goToStep(goToStep(sentThrough(0, 1, 2), 1), 2), 2, { at: 2 }, false],
])(
  'when a step sends %s, its old answers count only if nothing has changed',
  (_, flow, position, request, expected) => {
    expect(position + 1 in send(flow, request).answers).toBe(expected)
  },
)

test.each([
  { name: 'pin', type: 'Password' },
  { name: 'transactionPin', type: 'number' },
  { name: 'transactionPin_1' },
])('the PIN in a field with %j is removed when the order is over', (options) => {
  const { steps } = readFlow({
    stepData: [{ step_data: { page_field_configuration: [{ input_type: 'text', options }] } }],
  })
  const request = { amount: '500', [requestKey(options.name)]: '1357' }
  const flow = saveRequest(beginFlow(0), { request, enteredNames: Object.keys(request) }, steps)
  expect(startNextOrder(goToStep(flow, 1), 1, steps).requests).toEqual({ 1: { amount: '500' } })
})
