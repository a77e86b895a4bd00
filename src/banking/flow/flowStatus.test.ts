import { expect, test } from 'vitest'
import type { ApiResponse } from '@/network/types'
import { doubtOf, completesOrder, paymentEvidence, flowStatusOf, decisivePayment } from './flowStatus'
import { beginFlow, goToStep, saveRequest } from './flow'
import { readFlow } from './layout'
import { MISCONFIGURED } from './runRules'
import type { RuleAction } from './rules'

const answers = {
  done: { statusCode: 200, responseCode: 0 },
  /** The accepted answer to a later call. */
  next: { statusCode: 200, responseCode: '0' },
  refused: { statusCode: 200, responseCode: 1, errCode: '17' },
  pending: { statusCode: 200, responseCode: 2 },
  lost: { statusCode: 200, responseCode: 2, errCode: '-11000' },
  unknownCode: { statusCode: 200, responseCode: 7 },
  expired: { statusCode: 401 },
} satisfies Readonly<Record<string, ApiResponse>>
type Name = keyof typeof answers

const goTo = (actionStep: string): RuleAction => ({ type: '1', actionStep })
const open = (redirectScreen: string): RuleAction => ({ type: '3', redirection: { redirectScreen } })
const [showMessage, askUser]: readonly RuleAction[] = [{ type: '2' }, { type: '6' }]

/** The steps: the order with its PIN, a page that shows the order again, another page, and the receipt. */
const layout = readFlow({
  stepData: [
    { step_data: { page_field_configuration: [{ input_type: 'text', options: { name: 'pin_1', type: 'password' } }] } },
    {},
    {},
    { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } },
  ],
})
const sent = { request: { pin: '1234', amount: '12345' }, enteredNames: [] }
const flow = goToStep(saveRequest(beginFlow(0), sent, layout.steps), 1)

test.each<[string, Name | undefined, Name, RuleAction | undefined, string, boolean]>([
  // Without a payment
  ['a check leads to the next step', undefined, 'done', goTo('3'), 'success', false],
  ['a check leads back to the first step', undefined, 'done', goTo('1'), 'success', false],
  ['a check shows a message', undefined, 'done', showMessage, 'success', false],
  ['a search opens a list', undefined, 'done', open('PassbookScreen'), 'success', false],
  ['a receipt opens', undefined, 'done', goTo('4'), 'success', true],
  ['a result page opens', undefined, 'done', open('SuccessFailureScreen?message=Done'), 'success', true],
  ['a result page opens after a refusal', undefined, 'refused', open('SuccessFailureScreen'), 'failed', false],
  ['an answer was lost', undefined, 'lost', goTo('4'), 'pending unknown', false],
  // After a payment
  ['the payment leads to the next step', 'done', 'done', goTo('3'), 'success', false],
  ['the payment leads to the first step', 'done', 'done', goTo('1'), 'success', true],
  ['the payment shows a message', 'done', 'done', showMessage, 'success', true],
  ['the payment asks the user', 'done', 'done', askUser, 'success', true],
  ['the payment opens a list', 'done', 'done', open('PassbookScreen'), 'success', true],
  ['the payment is refused', 'refused', 'refused', showMessage, 'failed', false],
  ['the login has ended', 'expired', 'expired', undefined, 'failed', false],
  ['the payment is pending', 'pending', 'pending', goTo('4'), 'pending pending', false],
  ['the answer has an unknown response code', 'unknownCode', 'unknownCode', showMessage, 'pending unknown', false],
  ['the answer was lost, and the next call was accepted', 'lost', 'next', goTo('4'), 'pending unknown', false],
  [
    'the payment was refused, and the next call was accepted',
    'refused',
    'next',
    open('SuccessFailureScreen'),
    'failed',
    false,
  ],
  ['the next call was accepted, too', 'done', 'next', goTo('4'), 'success', true],
  ['the next call was refused', 'done', 'refused', showMessage, 'pending unknown', false],
  [
    'the next call was refused, and leads to a result',
    'done',
    'refused',
    open('SuccessFailureScreen'),
    'pending unknown',
    false,
  ],
  ['the rules after the payment are misconfigured', 'done', 'done', { type: MISCONFIGURED }, 'pending unknown', false],
  ['the payment shows nothing', 'done', 'done', undefined, 'pending unknown', false],
])('%s: the status of the payment, and whether the order is over', (_, payment, answer, action, expected, isOver) => {
  const result = { action, answer: answers[answer], payment: payment && answers[payment] }
  expect([flowStatusOf(result), doubtOf(result)].filter(Boolean).join(' ')).toBe(expected)
  expect(completesOrder(flow, layout.steps, result)).toBe(isOver)
})

test.each([
  ['the first step', '1', true],
  ['another page', '3', false],
])('a button on a page after the payment ends the order if it leads to %s', (_, step, isOver) => {
  expect(completesOrder(flow, layout.steps, { action: goTo(step) }, { isAccepted: true, pinStep: -1 })).toBe(isOver)
})

test.each([
  [true, '[{"data":{"id":"ID1"}}]', 'key'],
  [true, '[{"data":{"id":"ID1","pin":"1234"}}]', 'pin'],
  [true, '[{"data":{"pin":"1234"}}]', undefined],
  [false, '[{"data":{"pin":"1234"}}]', 'pin'],
  [false, '[{"data":{"amount":"12345"}}]', undefined],
])(
  'idempotency keys in use: %s. For a call that sends %s, the evidence of a payment is: %s',
  (usesIdempotencyKeys, texts, expected) => {
    expect(paymentEvidence(texts, flow, { ...layout, usesIdempotencyKeys }, 'ID1')).toBe(expected)
  },
)

test.each<[string, Name, 'pin' | 'key', Name, 'pin' | 'key', Name]>([
  ['a check, and the payment', 'done', 'key', 'refused', 'key', 'refused'],
  ['a check, and the payment with a PIN', 'done', 'key', 'refused', 'pin', 'refused'],
  ['the payment, and a voucher that is refused', 'done', 'pin', 'refused', 'key', 'done'],
  ['a refused payment, and the release of a reservation', 'refused', 'pin', 'done', 'key', 'refused'],
  ['a lost payment, and a voucher', 'lost', 'pin', 'done', 'key', 'lost'],
  ['a lost payment without a PIN, and a voucher', 'lost', 'key', 'done', 'key', 'lost'],
  ['a check of the PIN, and a lost payment', 'done', 'pin', 'lost', 'key', 'lost'],
  ['a lost payment, and another one that is refused', 'lost', 'pin', 'refused', 'pin', 'lost'],
  ['a lost payment, and a lost voucher', 'lost', 'pin', 'pending', 'key', 'lost'],
  ['a lost check, and the payment', 'lost', 'key', 'done', 'pin', 'done'],
])('of two calls, one answer tells how the payment went: %s', (_, before, first, next, second, expected) => {
  const call = (name: Name, evidence: 'pin' | 'key') => ({ position: 0, evidence, answer: answers[name] })
  expect(decisivePayment(call(before, first), call(next, second)).answer).toBe(answers[expected])
})
