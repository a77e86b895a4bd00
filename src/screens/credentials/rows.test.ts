/*
 * Checks the step rows of this folder without rendering a screen. `stepRequest` turns a row and a
 * step into the request, and `afterAnswer` turns a row and an answer into the ending and its
 * message. The tables run the rows through both functions, so a changed rule in a row shows up as
 * a changed line here. The tests share the global cache and store, and the cached numbers are set
 * again before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { afterAnswer } from '@/banking/steps/afterAnswer'
import type { Sent } from '@/banking/steps/rules'
import { stepRequest } from '@/banking/steps/stepRequest'
import { field, openForm } from '@/forms/open/samples.testing'
import { parseResponse } from '@/forms/page/parseResponse'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { activate, activateDevice } from './activation'
import { changeLoginPassword, changePIN, resetMPIN } from './loginSecret'
import { forgotPassword, forgotPIN } from './recovery'
import { changeTransactionPIN, resetSecurityQuestion, resetTransactionPin } from './transactionPin'

/**
 * The keys become the `Name` type, so a table can only name a row that is listed here.
 */
const rows = {
  activate,
  activateDevice,
  changeLoginPassword,
  changePIN,
  changeTransactionPIN,
  forgotPassword,
  forgotPIN,
  resetMPIN,
  resetSecurityQuestion,
  resetTransactionPin,
}
type Name = keyof typeof rows

/**
 * Goes through the real parser, so the rows get a page as they would from an answer, with only the
 * submit part given.
 */
const pageWith = (page_submit_configuration: object) => parseResponse({ page_submit_configuration })

// Three different numbers show which cache key a row has read: 0925 is the login name, 0926 the
// mobile number and 0927 the account to activate. Setting them again also undoes what the test
// with the typed user name leaves behind.
beforeEach(() => AppCache.set({ LOGINUSERNAME: '0925', MOBILENO: '0926', Key_Temp_Username: '0927' }))

/**
 * The id is a number here and must reach the next request as a number, not as text.
 */
const number: Sent = { request: { userIdentifier: '0991' }, data: { transactionId: 660012300 } }
const otp: Sent = { request: { otp: '1' }, data: { uniqueNumber: 'U1' } }
/**
 * Its fields appear in a later request only if the row collects the values of earlier steps.
 * `activate` does so at the last step, but not before it.
 */
const mobile: Sent = { request: { mobile: '0993', day: 1 } }
const verify = 'users/verifySecurityQuestion'

// The columns are the row, the submit URL, the steps sent before, whether the step is the last
// one, and the expected data. Undefined means that no request is made: `forgotPIN` has an empty
// URL there, and `resetSecurityQuestion` holds its values back until the last step. A URL of "/"
// still counts as one.
test.each<[Name, string, readonly Sent[], boolean, object | undefined]>([
  ['forgotPassword', 'a', [], false, { typed: 1 }],
  ['forgotPassword', 'a', [number], false, { typed: 1, transactionId: 660012300 }],
  [
    'forgotPIN',
    'a',
    [number, otp],
    true,
    { typed: 1, transactionId: 660012300, userIdentifier: '0991', uniqueNumber: 'U1' },
  ],
  ['forgotPIN', '', [number], false, undefined],
  ['resetMPIN', '/', [], true, { typed: 1 }],
  ['changePIN', 'a', [], false, { typed: 1, userIdentifier: '0925' }],
  ['resetMPIN', 'a', [], true, { typed: 1 }],
  ['changeLoginPassword', 'a', [], true, { typed: 1, userIdentifier: '0925' }],
  ['changeTransactionPIN', 'a', [], true, { typed: 1 }],
  ['resetTransactionPin', verify, [], false, { typed: 1, uid: '0926' }],
  ['resetTransactionPin', verify, [], true, { typed: 1 }],
  ['resetSecurityQuestion', 'a', [], false, undefined],
  ['resetSecurityQuestion', 'a', [mobile], true, { mobile: '0993', day: 1, typed: 1 }],
  ['activate', 'a', [mobile], false, { typed: 1, userIdentifier: '0927' }],
  ['activate', 'a', [mobile], true, { mobile: '0993', day: 1, typed: 1, userIdentifier: '0927' }],
  ['activateDevice', 'a', [], true, { typed: 1, userIdentifier: '0927' }],
])('%s sends to "%s" after the steps %j (last step: %j) the data %j', (name, page_submit_url, before, isLast, data) => {
  const step = { page: pageWith({ page_submit_url }), request: { typed: 1 }, isLast, before }
  // Without expected data, the whole request has to be undefined, not just its data.
  expect(stepRequest(rows[name], step)).toEqual(data && { url: page_submit_url, data })
})

// Leaving a user name field stores the name for the activation only while nobody is logged in.
// With a login, 0927 from the setup survives; without one, the typed 0991 replaces it.
test.each([
  [true, '0927'],
  [false, '0991'],
])(
  'after a user name is typed in another form (logged in: %j), a device is activated for %s',
  (KEY_IsLogin, userIdentifier) => {
    AppCache.set({ KEY_IsLogin })
    const { at } = openForm([field('text', 'username')])
    at('username').set('0991')
    at('username').onBlur()
    // The login state differs only while the name is typed. Both cases build the request logged
    // out.
    AppCache.set({ KEY_IsLogin: false })
    const step = { page: pageWith({ page_submit_url: 'a' }), request: {}, isLast: true, before: [] }
    expect(stepRequest(activateDevice, step)?.data).toEqual({ userIdentifier })
  },
)

test('the form for a forgotten PIN can read the account of the logged-in user', () => {
  const UserAccount = [{ UserAccountIdentifier: '0925' }]
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount } }))
  // The actions do nothing, and without a sent step the row adds no number to the calls of the
  // page. What is left to compare is the saved data.
  const options = forgotPIN.options!({ sent: [], resend: async () => {}, callLink: async () => {} })
  expect(options.savedData).toEqual({ UserAccount })
})

const DASHBOARD = { page_submit_on_mobile_success_url: '/app/dashboard' }
/**
 * An empty route is not a missing one. `forgotPassword` keeps it as it is, while `changePIN`
 * replaces it with `LoginScreen`.
 */
const EMPTY = { page_submit_on_mobile_success_url: '' }
/**
 * `changeTransactionPIN` follows only this key. With the mobile route alone, its form stays open.
 */
const WEB = { page_submit_on_success_url: '/app/profile' }
const dialog = (isDialog: boolean) => ({ isDialog })
const [password, pin] = ['Password has been changed successfully', 'MPIN has been changed successfully']
const [reset, questions] = ['Your MPIN has been reset successfully', 'Your security questions have been changed']
const active = 'Activation process has been completed successfully'

// `say` is expected where a dialog applies or the form stays open. A page's `isDialog` overrules
// the row's `hasDialog`: `resetTransactionPin` shows its dialog and waits 5 seconds by default,
// but with `isDialog: false` it has no `say` and waits 2. `changeLoginPassword` still says its
// message with `isDialog: false`, because it stays on the form.
test.each<[Name, object, object]>([
  ['forgotPassword', {}, { to: 'result', route: 'LoginScreen', message: password }],
  ['forgotPassword', EMPTY, { to: 'result', route: '', message: password }],
  ['forgotPIN', dialog(true), { to: 'leave', route: 'LoginScreen', message: pin, say: pin }],
  ['changePIN', EMPTY, { to: 'result', route: 'LoginScreen', message: pin }],
  ['resetMPIN', DASHBOARD, { to: 'result', route: '/app/dashboard', message: reset }],
  ['changeLoginPassword', DASHBOARD, { to: 'result', route: '/app/dashboard', message: password, say: password }],
  ['changeLoginPassword', dialog(false), { to: 'stay', message: password, say: password }],
  ['changeTransactionPIN', { ...DASHBOARD, ...WEB }, { to: 'result', route: '/app/profile', message: pin, say: pin }],
  ['changeTransactionPIN', DASHBOARD, { to: 'stay', message: pin, say: pin }],
  ['resetTransactionPin', DASHBOARD, { to: 'inside', route: '/app/dashboard', seconds: 5, message: reset, say: reset }],
  [
    'resetTransactionPin',
    { ...DASHBOARD, isDialog: false },
    { to: 'inside', route: '/app/dashboard', seconds: 2, message: reset },
  ],
  ['resetTransactionPin', EMPTY, { to: 'stay', message: reset, say: reset }],
  [
    'resetSecurityQuestion',
    { ...EMPTY, isDialog: false },
    { to: 'inside', route: 'DashboardScreen', seconds: 5, message: questions },
  ],
  ['activate', dialog(true), { to: 'result', route: '', message: active, say: active }],
  ['activateDevice', {}, { to: 'result', route: '', message: active }],
])('%s with the configuration %j ends with %j', (name, submitted, expected) => {
  const answer = { statusCode: 200, responseCode: 0, errCode: '1' }
  // `toEqual` treats an undefined property like a missing one, so an ending without `say` may also
  // hold it as undefined.
  expect(afterAnswer(rows[name], { page: pageWith(submitted), isLast: true }, answer)).toEqual(expected)
})

// Before the last step the message depends on the code alone, and an unknown one such as 17 gives
// no text. At the last step, 1 and 17 give the row's own `done` message, the code for a sent OTP
// keeps its text, and a missing code says nothing.
test.each<[unknown, boolean, string]>([
  ['1', false, 'Success'],
  ['-150034', false, 'OTP sent successfully'],
  ['17', false, ''],
  [undefined, false, ''],
  [1, true, active],
  ['-150034', true, 'OTP sent successfully'],
  ['17', true, active],
  [undefined, true, ''],
])('for the response code %j (last step: %j) the user reads "%s"', (errCode, isLast, say) => {
  // The cast lets the table pass a missing code and the number 1, which must work like the text
  // '1'.
  const answer = { statusCode: 200, responseCode: 0, errCode: errCode as string }
  expect(afterAnswer(activate, { page: pageWith(dialog(true)), isLast }, answer)).toMatchObject({ say })
})
