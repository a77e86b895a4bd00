import { expect, test } from 'vitest'
import { field } from '@/forms/open/samples.testing'
import { hasConfirmPage, paymentSteps } from './paymentSteps'
import { paymentPage } from './samples.testing'

type Flow = Readonly<Record<string, unknown>>

const dialog = { isConfirm: { isDialog: true } }
const page = { isConfirm: { isPage: true } }
const question = { confirmDialog: { enabled: true, message: 'Sure?' } }
const otp = { authentication: { isOTP: true } }
const secondFactor = { authentication: { is2FA: true } }
const otpFirst = { displayOTPAfterSubmit: true }
const direct = { isDirectOtpScreen: true }
const otpCalls = { generate_url: 'send', verify_url: 'check' }

const otpForm = { page_field_configuration: [{ row: [field('otp', 'otp')] }] }

const stepsOf = (flow: Flow, otpConfiguration: Flow, submitted: Flow, started = {}) =>
  paymentSteps(
    paymentPage({
      isBalanceCheck: true,
      flow_configuration: flow,
      authentication_configuration: { ...otpForm, ...otpConfiguration },
      page_submit_configuration: { before_submit_url: 'charges', page_submit_url: 'pay', ...submitted },
    }),
    started,
  ).join(' ')

test.each<[string, expected: string, flow: Flow, otpConfiguration?: Flow, submitted?: Flow]>([
  ['nothing to ask', 'balance submit', {}],
  ['a flag where a record is expected', 'balance submit', { isConfirm: true }],
  ['a PIN in the form', 'balance submit', { authentication: { isTrnPIN: true } }],
  ['an OTP without a form for it', 'balance submit', otp, { ...otpCalls, page_field_configuration: [] }],
  ['a page', 'balance charges confirm otp submit', { ...page, ...otp }, otpCalls],
  ['a page without an address for the charges', 'balance confirm submit', page, {}, { before_submit_url: '' }],
  ['a question in place of the page', 'balance charges question submit', { ...page, ...question }],
  ['a dialog, then a question', 'balance charges confirm question submit', { ...dialog, ...question }],
  ['the OTP first', 'balance otp charges confirm submit', { ...page, ...otp, ...otpFirst }, otpCalls],
  [
    'a code that the user already has',
    'balance confirm otp submit',
    { ...page, ...secondFactor },
    {},
    { before_submit_url: '' },
  ],
  [
    'a submit that checks the OTP and shows its own result',
    'balance otp question submit',
    { ...question, ...otp, ...otpFirst },
    { generate_url: 'send' },
    { isDirectSuccessScreen: true },
  ],
  [
    'a submit with its own result, but no OTP in place of the confirmation',
    'balance charges confirm submit',
    { ...page, ...otpFirst },
    {},
    { isDirectSuccessScreen: true },
  ],
  ['a submit that sends the OTP', 'balance charges confirm submit otp', { ...page, ...otp }, { verify_url: 'check' }],
  ['a submit that sends and checks the OTP', 'balance submit otp submit', otp],
  [
    'a submit that sends the OTP, though the page wants the OTP first',
    'balance submit otp',
    { ...otp, ...otpFirst },
    { verify_url: 'c' },
  ],
])('the steps of a payment with %s: %s', (_, expected, flow, otpConfiguration = {}, submitted = {}) => {
  expect(stepsOf(flow, otpConfiguration, submitted)).toBe(expected)
})

test.each<[string, expected: string, flow: Flow]>([
  ['then a question', 'otp question submit', { ...page, ...question, ...otp, ...direct }],
  ['then the charges and a confirmation', 'otp charges confirm submit', { ...page, ...otp, ...otpFirst, ...direct }],
])('a payment that starts with the OTP, %s: %s', (_, expected, flow) => {
  expect(stepsOf(flow, otpCalls, {}, { startsWithOtp: true })).toBe(expected)
})

test.each<[string, expected: string, flow: Flow]>([
  ['asks the user if no other step does', 'balance delete otp submit', otp],
  ['asks the user before the OTP', 'balance delete otp charges confirm submit', { ...page, ...otp, ...otpFirst }],
  ['needs no second question', 'balance charges confirm submit', dialog],
])('a deletion %s: %s', (_, expected, flow) => {
  expect(stepsOf(flow, otpCalls, {}, { isDelete: true })).toBe(expected)
})

test('a page without fields is submitted at once, after its question', () => {
  const bare = { page_field_configuration: [], isBalanceCheck: true }
  expect(paymentSteps(paymentPage({ ...bare, flow_configuration: { ...page, ...otp } }))).toEqual(['submit'])
  expect(paymentSteps(paymentPage({ ...bare, flow_configuration: question }))).toEqual(['question', 'submit'])
})

test.each<[string, expected: boolean, flow: Flow, confirm_configuration?: Flow]>([
  ['a page of its own', true, page, { confirmTitle: 'Check' }],
  ['a dialog, which only asks', false, dialog, { confirmTitle: 'Check' }],
  ['a page without content', false, page],
  ['a question in its place', false, { ...page, ...question }, { confirmTitle: 'Check' }],
  ['nothing', false, {}, { confirmTitle: 'Check' }],
])('with %s, a page shows all values again before the payment: %s', (_, expected, flow, confirm_configuration = {}) => {
  expect(hasConfirmPage(paymentPage({ flow_configuration: flow, confirm_configuration }))).toBe(expected)
})
