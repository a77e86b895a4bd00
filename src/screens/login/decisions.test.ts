import { expect, test } from 'vitest'
import { continueLogin, readStepAnswer } from './decisions'

const wanted = { twoFactorEnable: 'true', transactionId: 660012300 }
const isAsked = { needsCode: true, transactionId: 660012300 }

test.each([
  ['a code is on its way', { ...wanted, access_token: 'a' }, false, { ...isAsked, authorization: 'Bearer a' }],
  ['the last step asks for no other', wanted, true, { needsCode: false }],
  ['only the text "true" asks for a code', { ...wanted, twoFactorEnable: true }, false, { needsCode: false }],
  ['nor does "1"', { ...wanted, twoFactorEnable: '1' }, false, { needsCode: false }],
  ['a new device', { deviceAction: 'ADD' }, true, { deviceAction: 'ADD', authorization: undefined }],
  ['a blank token is none', { access_token: ' ' }, true, { authorization: undefined }],
  ['no data at all', null, false, { needsCode: false, authorization: undefined, transactionId: '' }],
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

test('an activation gets what the login knows', () => {
  const savedData = { request: { data: { username: '0925' } }, UserAccount: [] }
  expect(continueLogin({ UserAccountIdentifier: '0925' }, savedData, 'GBIN2').params).toEqual({
    savedData,
    previousRoute: 'LoginScreen',
    page_id: 'GBIN2',
    userIdentifier: '0925',
  })
})
