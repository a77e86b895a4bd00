import { expect, test } from 'vitest'
import { decideOutcome } from './decideOutcome'
import type { Outcome } from './outcome'
import { field } from '@/forms/open/samples.testing'
import { paymentPage, transactionOf } from './samples.testing'

type Loose = Readonly<Record<string, unknown>>

const paid = {
  statusCode: 200,
  responseCode: 0,
  message: 'Paid',
  data: { transactionId: 'T1', url: 'https://card.test/1', script: 'javascript:alert()' },
}
const pending = { statusCode: 200, responseCode: 2, data: { transactionId: 'T1' } }
/** The app's replacement for an answer that was lost. */
const lost = { statusCode: 200, responseCode: 2, errCode: '-11000', message: 'Pending' }
const refusal = { statusCode: 200, responseCode: 1, errCode: '-120008', data: {} }
/** The payment has never left the phone. */
const unsent = { statusCode: 404, responseCode: 1, errCode: 404 }
const answers = { paid, open: pending, lost, refusal, unsent }

/** Describes an outcome in a few words, to keep the table readable. */
function describeOutcome(outcome: Outcome) {
  if (outcome.to === 'refused') {
    const { type, message } = outcome.verdict?.alert ?? {}
    return `${type === 'Failure' ? 'says' : 'informs'} "${message}"`
  }
  if (outcome.to === 'message') return `says "${outcome.message}", ${outcome.leadsTo}`
  if (outcome.to === 'screen') return outcome.next.screenName
  if (outcome.to === 'gateway') return outcome.address
  return 'status' in outcome ? `${outcome.to} ${outcome.status}` : outcome.to
}

const NO_MONEY = 'says "You do not have sufficient balance to complete this transaction."'
const NO_SERVER = 'says "The server is temporarily unable to process your request. Try again later."'
const receipt = { receipt_configuration: { displayTransactionQR: true } }
const submit = (configured: Loose) => ({ ...receipt, page_submit_configuration: configured })
const next = { page_submit_on_mobile_success_url: 'PassbookScreen?page_id=XLMQN' }
const direct = { isDirectSuccessScreen: true }
const redeem = { page_submit_on_success_url: '/app/redeem-token-form' }
const gateway = (redirectUrlFrom: string) => ({
  ...receipt,
  flow_configuration: { isPaymentGateway: { enabled: true, redirectUrlFrom } },
})
const otpForm = {
  flow_configuration: { authentication: { isOTP: true } },
  authentication_configuration: { page_field_configuration: [{ row: [field('otp', 'otp')] }] },
}
const otpAfterSubmit = { ...receipt, ...otpForm }
const bound = { receipt_configuration: { header: { statusBindFrom: 'data.status' } } }
const byField = {
  isDependentUrl: true,
  dependentUrl: { fieldName: 'amount', postUrl: [{ key: '100', url: 'pay/100', isDirectSuccessScreen: true }] },
}

type Expected = Record<keyof typeof answers, string>
const failing = { refusal: NO_MONEY, unsent: NO_SERVER }
const onReceipt = { open: 'receipt pending', lost: 'receipt pending', refusal: NO_MONEY, unsent: 'receipt failed' }
/** Nothing has been paid before the OTP, so the user may try again. */
const noAnswer = 'informs "No answer. If you were paying, check first whether it went through."'
const pendingMessage = 'says "Send money Pending\n\nCheck the passbook before you pay again.", home'
const onResult = { open: 'result pending', lost: 'result pending' }

test.each<[string, page: Loose, Expected]>([
  ['a receipt', receipt, { paid: 'receipt success', ...onReceipt }],
  [
    'no receipt',
    {},
    {
      paid: 'says "Paid", home',
      open: pendingMessage,
      lost: pendingMessage,
      ...failing,
    },
  ],
  [
    'no receipt, and something to redeem',
    { page_submit_configuration: redeem },
    {
      paid: 'says "Paid", redeem',
      open: pendingMessage,
      lost: pendingMessage,
      ...failing,
    },
  ],
  [
    'neither a receipt nor a dialog',
    { page_submit_configuration: { isDialog: false } },
    { paid: 'receipt success', ...onReceipt },
  ],
  ['something to redeem', submit(redeem), { ...onReceipt, paid: 'redeem', ...failing }],
  ['the payment page of another company', gateway('data.url'), { ...onReceipt, paid: 'https://card.test/1' }],
  [
    'the payment page of another company, but no address in the answer',
    gateway('data.none'),
    { ...onReceipt, paid: 'receipt success' },
  ],
  ['a payment page whose address is a script', gateway('data.script'), { ...onReceipt, paid: 'receipt pending' }],
  [
    'its own next screen, and a PIN',
    { ...submit({ ...direct, ...next }), page_field_configuration: [{ row: [field('text', 'mpin')] }] },
    { paid: 'PassbookScreen', ...onResult, ...failing },
  ],
  [
    'its own next screen, for which it only looks something up',
    submit({ ...direct, ...next }),
    {
      paid: 'PassbookScreen',
      open: 'result pending',
      lost: noAnswer,
      ...failing,
    },
  ],
  ['a result page', submit(direct), { paid: 'result success', ...onResult, ...failing }],
  ['a result page for this amount', submit(byField), { paid: 'result success', ...onResult, ...failing }],
  ['an OTP after the submit', otpAfterSubmit, { paid: 'otp', open: 'otp', lost: noAnswer, ...failing }],
  [
    'an OTP without a form for it',
    { ...otpAfterSubmit, authentication_configuration: {} },
    { ...onReceipt, paid: 'receipt success' },
  ],
  [
    'an OTP before the result page',
    { ...submit(direct), ...otpForm },
    { paid: 'otp', open: 'otp', lost: noAnswer, ...failing },
  ],
  ['an OTP before the message', otpForm, { paid: 'otp', open: 'otp', lost: noAnswer, ...failing }],
  [
    'an OTP before something to redeem',
    { ...submit(redeem), ...otpForm },
    { paid: 'otp', open: 'otp', lost: noAnswer, ...failing },
  ],
  [
    'an OTP before the result page as its next screen',
    { ...submit({ ...direct, page_submit_on_mobile_success_url: 'SuccessFailureScreen' }), ...otpForm },
    { paid: 'otp', open: 'otp', lost: noAnswer, ...failing },
  ],
  [
    'an OTP, and its own next screen',
    { ...submit({ ...direct, ...next }), ...otpForm },
    { paid: 'PassbookScreen', open: 'otp', lost: noAnswer, ...failing },
  ],
])('each answer has its outcome on a page with %s', (_, page, expected) => {
  const outcomes = Object.entries(answers).map(([name, answer]) => {
    return [name, describeOutcome(decideOutcome(answer, paymentPage(page), transactionOf()))]
  })
  expect(Object.fromEntries(outcomes)).toEqual(expected)
})

test.each([
  ['Paid', 'says "Paid", home'],
  ['', 'says "Send money Successful", home'],
  [undefined, 'says "Send money Successful", home'],
])('without a receipt, the user reads the message %j of the bank, or else the result', (message, expected) => {
  expect(describeOutcome(decideOutcome({ ...paid, message }, paymentPage(), transactionOf()))).toBe(expected)
})

test.each<[string, object, amount: string, expected: string]>([
  [
    'a lost change',
    lost,
    '',
    'Send money Pending\n\nYour change may have been made. Please check before you try again.',
  ],
  [
    'a change that the bank has to check',
    { ...pending, message: 'We are on it' },
    '',
    'Send money Pending\n\nWe are on it',
  ],
  [
    'a payment that the bank has to check',
    { ...pending, message: 'We are on it' },
    '100',
    'Send money Pending\n\nWe are on it\n\nCheck the passbook before you pay again.',
  ],
])('without a receipt, the message about %s tells what to check', (_, answer, amount, expected) => {
  const outcome = decideOutcome({ ...paid, ...answer }, paymentPage(), transactionOf({ request: { amount } }))
  expect(describeOutcome(outcome)).toBe(`says "${expected}", home`)
})

test('an unknown response code counts as pending', () => {
  expect(describeOutcome(decideOutcome({ ...refusal, responseCode: 7 }, paymentPage(receipt), transactionOf()))).toBe(
    'receipt pending',
  )
})

test.each([
  ['SUCCESS', 'success'],
  ['Completed', 'success'],
  [undefined, 'success'],
  ['Failed', 'pending'],
])('an accepted payment with the status %j in its answer ends as %s', (status, expected) => {
  const answer = { ...paid, data: { status } }
  const end = (page: Loose) => decideOutcome(answer, paymentPage({ ...page, ...bound }), transactionOf())
  expect([end({}), end(submit(direct))].map(describeOutcome)).toEqual([`receipt ${expected}`, `result ${expected}`])
  // The next screen may show a success, so it opens only after one.
  const led = end(submit({ ...direct, ...next }))
  expect(led).toMatchObject({ to: expected === 'success' ? 'screen' : 'result', status: expected })
})

test('the answer to the OTP decides the result', () => {
  expect(describeOutcome(decideOutcome(paid, paymentPage(otpAfterSubmit), transactionOf({ hasOtp: true })))).toBe(
    'receipt success',
  )
})

test('an expired login ends the payment on each page', () => {
  for (const answer of [{ statusCode: 401 }, { ...refusal, errCode: 1006 }]) {
    expect(decideOutcome(answer, paymentPage(submit(direct)), transactionOf())).toMatchObject({
      to: 'refused',
      verdict: { endsLogin: true },
    })
  }
})
