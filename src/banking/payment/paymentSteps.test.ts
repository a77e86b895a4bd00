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
const codeFirst = { displayOTPAfterSubmit: true }
const direct = { isDirectOtpScreen: true }
const sends = { generate_url: 'send', verify_url: 'check' }

const codeForm = { page_field_configuration: [{ row: [field('otp', 'otp')] }] }

const road = (flow: Flow, codes: Flow, submitted: Flow, started = {}) =>
  paymentSteps(
    paymentPage({
      isBalanceCheck: true,
      flow_configuration: flow,
      authentication_configuration: { ...codeForm, ...codes },
      page_submit_configuration: { before_submit_url: 'summary', page_submit_url: 'pay', ...submitted },
    }),
    started,
  ).join(' ')

test.each<[string, expected: string, flow: Flow, codes?: Flow, submitted?: Flow]>([
  ['nothing to ask', 'balance submit', {}],
  ['a flag in place of a record', 'balance submit', { isConfirm: true }],
  ['a PIN in the form', 'balance submit', { authentication: { isTrnPIN: true } }],
  ['a code that nobody could type', 'balance submit', otp, { ...sends, page_field_configuration: [] }],
  ['a page', 'balance summary confirm otp submit', { ...page, ...otp }, sends],
  ['a page without a summary', 'balance confirm submit', page, {}, { before_submit_url: '' }],
  ['a question takes the place of the page', 'balance summary question submit', { ...page, ...question }],
  ['a dialog, then a question', 'balance summary confirm question submit', { ...dialog, ...question }],
  ['the code first', 'balance otp summary confirm submit', { ...page, ...otp, ...codeFirst }, sends],
  [
    'a code that the user holds',
    'balance confirm otp submit',
    { ...page, ...secondFactor },
    {},
    { before_submit_url: '' },
  ],
  [
    'a submit that checks the code and has a result of its own',
    'balance otp question submit',
    { ...question, ...otp, ...codeFirst },
    { generate_url: 'send' },
    { isDirectSuccessScreen: true },
  ],
  [
    'no code that could stand for the confirmation',
    'balance summary confirm submit',
    { ...page, ...codeFirst },
    {},
    { isDirectSuccessScreen: true },
  ],
  ['a submit that sends the code', 'balance summary confirm submit otp', { ...page, ...otp }, { verify_url: 'check' }],
  ['one that checks it, too', 'balance submit otp submit', otp],
  [
    'one that sends it, whatever should come first',
    'balance submit otp',
    { ...otp, ...codeFirst },
    { verify_url: 'c' },
  ],
])('%s: %s', (_, expected, flow, codes = {}, submitted = {}) => {
  expect(road(flow, codes, submitted)).toBe(expected)
})

test.each<[string, expected: string, flow: Flow]>([
  ['then a question', 'otp question submit', { ...page, ...question, ...otp, ...direct }],
  ['then a summary', 'otp summary confirm submit', { ...page, ...otp, ...codeFirst, ...direct }],
])('a start with the code, %s: %s', (_, expected, flow) => {
  expect(road(flow, sends, {}, { startsWithOtp: true })).toBe(expected)
})

test.each<[string, expected: string, flow: Flow]>([
  ['asks where nothing else does', 'balance delete otp submit', otp],
  ['asks before the code', 'balance delete otp summary confirm submit', { ...page, ...otp, ...codeFirst }],
  ['needs no second question', 'balance summary confirm submit', dialog],
])('a deletion %s: %s', (_, expected, flow) => {
  expect(road(flow, sends, {}, { isDelete: true })).toBe(expected)
})

test('a page without fields goes straight to the bank, after its question', () => {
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
])('before it is paid, all is shown once more by %s: %s', (_, expected, flow, confirm_configuration = {}) => {
  expect(hasConfirmPage(paymentPage({ flow_configuration: flow, confirm_configuration }))).toBe(expected)
})
