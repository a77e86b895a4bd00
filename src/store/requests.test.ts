// @vitest-environment jsdom
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getAuthorizationToken } from '@/platform/app/build'
import { actions, stepper } from './actions'
import { openStore } from './openStore'
import { AppCache } from './preferences'
import { moneyMoved } from './refreshCounters'
import { run } from './run'
import { getState, store } from './container'
import { setUserToken } from './userToken'

const credentials = new Map([
  [getAuthorizationToken('get'), 'build'],
  [getAuthorizationToken('post'), 'login'],
  ['Bearer user', 'user'],
  ['Bearer given', 'given'],
  [null, 'none'],
])
let sent: string[] = []

beforeAll(async () => {
  await openStore(() => {})
  setUserToken('Bearer user')
  vi.stubGlobal('fetch', async (url: string, { method, headers }: { method: string; headers: Headers }) => {
    sent.push(
      `${method} ${new URL(url).pathname.replace('/api/', '')} ${credentials.get(headers.get('authorization'))}`,
    )
    return Response.json({ responseCode: 0, data: [] })
  })
})
afterAll(() => vi.unstubAllGlobals())
beforeEach(() => (sent = []))

test.each([
  ['a new schedule', () => run('POST_FORM_CONFIGURATION', { amount: 1 }, { method: 'pay' }), 'POST pay user'],
  ['a changed schedule', () => run('POST_FORM_CONFIGURATION', { scheduleId: 'S1' }, { method: 'pay' }), 'PUT pay user'],
  ['the account of the user', () => run('GET_PROFILE_USER_ACCOUNT', {}), 'POST adapter/v1/getUserAccount user'],
  [
    'a PIN reset by the old path',
    () => run('POST_RESET_TRANSACTION_PIN_CONFIGURATION', {}, { method: 'users/resetTransactionPIN' }),
    'PUT users/resetTransactionPIN user',
  ],
  [
    'wallets by a configured request',
    () => run('GET_WALLETS', {}, { methodType: 'GET', methodName: 'adapter/v1/own' }),
    'GET adapter/v1/own build',
  ],
  ['wallets without a configured path', () => run('GET_WALLETS', {}), 'POST adapter/v1/getBalance user'],
  [
    'a form with a token of its own',
    () => run('POST_SIGNUP_CONFIGURATION', {}, { method: 'adapter/v1/signup', accessToken: 'Bearer given' }),
    'POST adapter/v1/signup given',
  ],
  ['a login', () => run('POST_LOGIN_CONFIGURATION', {}, { method: 'adapter/v1/login' }), 'POST adapter/v1/login login'],
  [
    'a page whose id ends with a blank',
    () => run('GET_FORM_CONFIGURATION', 'OUOBX '),
    'GET cms/v1/default_layout_OUOBX build',
  ],
  [
    'an e-mail address in a path',
    () => run('GET_SECURITY_QUESTION', 'a+b@example.com/?x', { method: 'questions' }),
    'GET questions/a+b@example.com%2F%3Fx user',
  ],
])('%s', async (_, ask, request) => {
  await ask()
  expect(sent).toEqual([request])
})

test("another user's wallets don't replace the user's own", async () => {
  await run('GET_WALLETS', {})
  const own = getState().walletsReducer.walletsData
  await run('GET_WALLETS', {}, { isOtherUser: true })
  const { walletsData, otherUserWalletData } = getState().walletsReducer
  expect(walletsData).toBe(own)
  expect(otherUserWalletData).toMatchObject({ responseCode: 0 })
})

test('after money has moved, the old balance is unknown until the bank has answered again', async () => {
  const known = () => getState().walletsReducer.walletsData
  await run('GET_WALLETS', {})
  expect(known()).toMatchObject({ responseCode: 0 })
  moneyMoved()
  expect(known()).toBeNull()
  await run('GET_WALLETS', {})
  expect(known()).toMatchObject({ responseCode: 0 })
})

test('a card without a configured path and the terms need no request', async () => {
  expect(await run('GET_TAVCARD_WALLETS', {})).toEqual({})
  expect(await run('POST_TERMS_AND_CONDITION')).toMatchObject({ responseCode: 0, errCode: 6002 })
  expect(sent).toEqual([])
})

test('nothing is deleted without an address', async () => {
  expect(await run('DELETE_REPORT_ITEM', { url: ' ', beneficiaryId: '7' })).toMatchObject({ responseCode: 1 })
  expect(sent).toEqual([])
  expect(getState().reportNewReducer.deleteReportItemError).toBe(true)
})

test('actions without a request change their slices', () => {
  const account = { statusCode: 200, responseCode: 0, data: { name: 'Aye Chan' } }
  store.dispatch(actions.getUserLocalStorageData(account))
  store.dispatch(stepper('STEP_INDEX_ACTIVATION')(2, 1, 1))
  store.dispatch(actions.setUserLocation('16.8 96.1'))
  store.dispatch(actions.loginWithClientCr(true))
  const state = getState()
  expect(state.LoginConfigurationReducer.getUserAccountData).toEqual(account)
  for (const slice of [state.ActivateConfigurationReducer, state.ResetSecurityQuestionReducer]) {
    expect(slice).toMatchObject({ cIndex: 2, pIndex: 1, sIndex: 1 })
  }
  expect(state.FormComponentReducer.latestLocation).toBe('16.8 96.1')
  expect(state.SignUpConfigurationReducer.isConfiguring).toBe(true)
})

test("a loaded profile replaces the user's account only if it is their own", () => {
  const accountOf = (UserAccountIdentifier?: string | number) => ({
    statusCode: 200,
    responseCode: 0,
    data: { UserAccount: [{ UserAccountIdentifier }] },
  })
  const own = accountOf(959250000001)
  AppCache.set({ LOGINUSERNAME: '959250000001' })
  for (const answer of [own, accountOf('959250000002'), accountOf()]) {
    store.dispatch(actions.getProfileUserAccountSuccess(answer))
    expect(getState().SiteSettingsReducer.getProfileUserAccountData).toEqual(answer)
    expect(getState().LoginConfigurationReducer.getUserAccountData).toEqual(own)
  }
})
