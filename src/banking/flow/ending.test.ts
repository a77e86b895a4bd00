import { expect, test } from 'vitest'
import type { ApiResponse } from '@/network/types'
import { doubtOf, completesOrder, proofOf, flowStatusOf, tellingCall } from './ending'
import { beginFlow, goToStep, saveRequest } from './flow'
import { readFlow } from './layout'
import { MISCONFIGURED } from './runRules'
import type { RuleAction } from './rules'

const answers = {
  done: { statusCode: 200, responseCode: 0 },
  /** Another one that was accepted. */
  next: { statusCode: 200, responseCode: '0' },
  refused: { statusCode: 200, responseCode: 1, errCode: '17' },
  pending: { statusCode: 200, responseCode: 2 },
  lost: { statusCode: 200, responseCode: 2, errCode: '-11000' },
  unheardOf: { statusCode: 200, responseCode: 7 },
  expired: { statusCode: 401 },
} satisfies Readonly<Record<string, ApiResponse>>
type Name = keyof typeof answers

const goTo = (actionStep: string): RuleAction => ({ type: '1', actionStep })
const open = (redirectScreen: string): RuleAction => ({ type: '3', redirection: { redirectScreen } })
const [say, ask]: readonly RuleAction[] = [{ type: '2' }, { type: '6' }]

/** The order, a page that shows it once more, another one, and the receipt. */
const layout = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [{ input_type: 'text', options: { name: 'pin_1', type: 'password' } }] } },
    {},
    {},
    { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } },
  ],
})
const sent = { request: { pin: '1234', amount: '12345' }, own: [] }
const flow = goToStep(saveRequest(beginFlow(0), sent, layout.steps), 1)

test.each<[string, Name | undefined, Name, RuleAction | undefined, string, boolean]>([
  // A step without a payment
  ['a check leads on', undefined, 'done', goTo('3'), 'success', false],
  ['a check leads back to the beginning', undefined, 'done', goTo('1'), 'success', false],
  ['a check says something', undefined, 'done', say, 'success', false],
  ['a search opens a list', undefined, 'done', open('PassbookScreen'), 'success', false],
  ['a receipt shows', undefined, 'done', goTo('4'), 'success', true],
  ['a result shows', undefined, 'done', open('SuccessFailureScreen?message=Done'), 'success', true],
  ['a result shows a refusal', undefined, 'refused', open('SuccessFailureScreen'), 'failed', false],
  ['an answer got lost', undefined, 'lost', goTo('4'), 'pending unknown', false],
  // A payment
  ['it leads on', 'done', 'done', goTo('3'), 'success', false],
  ['it leads to the beginning', 'done', 'done', goTo('1'), 'success', true],
  ['it says something', 'done', 'done', say, 'success', true],
  ['it asks something', 'done', 'done', ask, 'success', true],
  ['it opens a list', 'done', 'done', open('PassbookScreen'), 'success', true],
  ['it is refused', 'refused', 'refused', say, 'failed', false],
  ['the login has ended', 'expired', 'expired', undefined, 'failed', false],
  ['the bank says that it is pending', 'pending', 'pending', goTo('4'), 'pending pending', false],
  ['the bank says what nobody knows', 'unheardOf', 'unheardOf', say, 'pending unknown', false],
  ['its answer got lost, and the next call was accepted', 'lost', 'next', goTo('4'), 'pending unknown', false],
  ['it was refused, and the next call was accepted', 'refused', 'next', open('SuccessFailureScreen'), 'failed', false],
  ['the next call was accepted, too', 'done', 'next', goTo('4'), 'success', true],
  ['the next call was refused', 'done', 'refused', say, 'pending unknown', false],
  [
    'the next call was refused, and leads to a result',
    'done',
    'refused',
    open('SuccessFailureScreen'),
    'pending unknown',
    false,
  ],
  ['the rules lead nowhere from there', 'done', 'done', { type: MISCONFIGURED }, 'pending unknown', false],
  ['nothing more is said of it', 'done', 'done', undefined, 'pending unknown', false],
])('%s: how it went, and whether the order is over', (_, payment, answer, action, expected, isOver) => {
  const ending = { action, answer: answers[answer], payment: payment && answers[payment] }
  expect([flowStatusOf(ending), doubtOf(ending)].filter(Boolean).join(' ')).toBe(expected)
  expect(completesOrder(flow, layout.steps, ending)).toBe(isOver)
})

test.each([
  [true, '[{"data":{"id":"ID1"}}]', 'id'],
  [true, '[{"data":{"id":"ID1","pin":"1234"}}]', 'pin'],
  [true, '[{"data":{"pin":"1234"}}]', undefined],
  [false, '[{"data":{"pin":"1234"}}]', 'pin'],
  [false, '[{"data":{"amount":"12345"}}]', undefined],
])('if the bank knows orders by ids: %s, money may have moved by %s: %s', (namesOrders, texts, expected) => {
  expect(proofOf(texts, flow, { ...layout, namesOrders }, 'ID1')).toBe(expected)
})

test.each<[string, Name, 'pin' | 'id', Name, 'pin' | 'id', Name]>([
  ['a check, and the payment', 'done', 'id', 'refused', 'id', 'refused'],
  ['a check, and the payment with a PIN', 'done', 'id', 'refused', 'pin', 'refused'],
  ['the payment, and a voucher that is refused', 'done', 'pin', 'refused', 'id', 'done'],
  ['a refused payment, and what was reserved is freed', 'refused', 'pin', 'done', 'id', 'refused'],
  ['a lost payment, and a voucher', 'lost', 'pin', 'done', 'id', 'lost'],
  ['a payment without a PIN that got lost, and a voucher', 'lost', 'id', 'done', 'id', 'lost'],
  ['a PIN that is checked, and a payment that gets lost', 'done', 'pin', 'lost', 'id', 'lost'],
  ['a lost payment, and another one that is refused', 'lost', 'pin', 'refused', 'pin', 'lost'],
  ['a lost payment, and a voucher that gets lost, too', 'lost', 'pin', 'pending', 'id', 'lost'],
  ['a lost check, and the payment', 'lost', 'id', 'done', 'pin', 'done'],
])('of %s: which answer says how it went', (_, before, first, next, second, expected) => {
  const call = (name: Name, proof: 'pin' | 'id') => ({ position: 0, proof, answer: answers[name] })
  expect(tellingCall(call(before, first), call(next, second)).answer).toBe(answers[expected])
})
