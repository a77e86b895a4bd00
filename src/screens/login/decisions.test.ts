import { expect, test } from 'vitest'
import { continueLogin, readStepAnswer } from './decisions'

const withOtp = { twoFactorEnable: 'true', transactionId: 660012300 }
const expectedOtp = { needsOtp: true, transactionId: 660012300 }

test.each([
  ['the bank has sent an OTP', { ...withOtp, access_token: 'a' }, false, { ...expectedOtp, authorization: 'Bearer a' }],
  ['after the last step there is no other OTP', withOtp, true, { needsOtp: false }],
  [
    'only the text "true" means an OTP, not the value',
    { ...withOtp, twoFactorEnable: true },
    false,
    { needsOtp: false },
  ],
  ['the text "1" means no OTP', { ...withOtp, twoFactorEnable: '1' }, false, { needsOtp: false }],
  ['a new device', { deviceAction: 'ADD' }, true, { deviceAction: 'ADD', authorization: undefined }],
  ['a blank token is ignored', { access_token: ' ' }, true, { authorization: undefined }],
  ['no data', null, false, { needsOtp: false, authorization: undefined, transactionId: '' }],
])('%s', (_name, data, isLast, expected) => {
  expect(readStepAnswer(data, isLast)).toMatchObject(expected)
})

test.each([
  [{ Param1: '1' }, 'DashboardScreen'],
  [{ Param1: '0', Param3: '1' }, 'DashboardScreen'],
  [{ Param1: '0', Param3: '0' }, 'ServiceScreenV2'],
  [{ Param1: '2', Param3: '1' }, 'ServiceScreenV2'],
  [{}, 'ServiceScreenV2'],
])('an account with %j leads to %s', (account, name) => {
  expect(continueLogin(account, {}, 'GBIN2').name).toBe(name)
})

test("an activation gets the login's data", () => {
  const savedData = { request: { data: { username: '0925' } }, UserAccount: [] }
  expect(continueLogin({ UserAccountIdentifier: '0925' }, savedData, 'GBIN2').params).toEqual({
    savedData,
    previousRoute: 'LoginScreen',
    page_id: 'GBIN2',
    userIdentifier: '0925',
  })
})
