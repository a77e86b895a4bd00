// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { configureLogger } from '../src/core/log/logger.ts'
import { getValueUsingKey } from '../src/core/values/paths.ts'
import { callAPI } from '../src/network/callAPI.ts'
import { judge } from '../src/network/judge.ts'
import { ActivitySocket } from '../src/network/socket.ts'
import { getState } from '../src/store/container.ts'
import { openStore } from '../src/store/openStore.ts'
import { AppCache } from '../src/store/preferences.ts'
import { run, useRun } from '../src/store/run.ts'
import { keyOf } from '../src/store/settings.ts'
import { setUserToken } from '../src/store/userToken.ts'
import { startSandbox } from './server.ts'
import type { Sandbox } from './server.ts'
import { PATIENT } from './testClient.ts'

// The client's own store and network code sends requests to the sandbox bank.

const PASSWORD = '258025'
/**
 * The bank accepts this PIN for the sample user; the first test also sends a wrong one.
 */
const PIN = '135790'
const PAYMENT = 'adapter/v1/p2ptransfer'
const HISTORY = 'adapter/v1/viewTransactionHistoryV2'
/**
 * Used twice: the logger hides these fields, and the client's settings name them as the ones to
 * mask in requests.
 */
const MASKED = ['password', 'transactionPin', 'MSISDN']

let bank: Sandbox
/**
 * Keeps the output quiet and records it. The first test reads the records to see when the socket
 * is connected, and to search them for secrets.
 */
const printed = vi.spyOn(console, 'log').mockImplementation(() => {})

// The store is opened once for all tests, so settings that one test changes are still there in the
// next.
beforeAll(async () => {
  await openStore(() => {})
  configureLogger({ enabled: true, maskedFields: () => MASKED })
})
// A new bank for each test brings the balance back to 250,000. The order matters: the addresses
// have to be stored before the login, and its token before the code is confirmed.
beforeEach(async () => {
  bank = await startSandbox()
  AppCache.set({
    KEY_WebServiceUrl: `${bank.url}/api/`,
    KEY_WebSocketUrl: bank.url,
    KEY_MASK_REQUEST_PARAM: MASKED,
  })
  const login = await run(
    'POST_LOGIN_CONFIGURATION',
    { username: '09250000001', password: PASSWORD },
    { method: 'adapter/v1/login' },
  )
  setUserToken(`Bearer ${String(getValueUsingKey('data.access_token', login))}`)
  const transactionId = getValueUsingKey('data.transactionId', login)
  // Confirms the login with its code. checkUser refuses sessions without this step wherever it is
  // called for a 'user'.
  await run('POST_ACTIVATION_CONFIGURATION', { transactionId, otp: '123456' }, { method: 'adapter/v1/verifyotp' })
})
afterEach(() => bank.close())

const balance = async () => getValueUsingKey('data.balanceData.0.unusedValueMajor', await run('GET_WALLETS', {}))

/** Sends 1,000 to Min Thu, as a screen does when the user confirms the payment. */
function openPayment() {
  // The hook is rendered once for each call of openPayment, so payments made through one returned
  // function come from the same screen.
  const screen = renderHook(() => useRun()).result.current
  return (transactionPin = PIN) =>
    screen.run(
      'POST_FORM_CONFIGURATION',
      { mobile: '09250000002', amount: '1000', transactionPin, remarks: 'Tea' },
      { method: PAYMENT },
    )
}

// The balance falls by 1,020, which is 20 more than the amount sent. The refused attempt with the
// wrong PIN takes nothing, or the second balance would be lower.
test('a payment moves the money and appears in the history, and no password, PIN or OTP is logged', async () => {
  ActivitySocket.setGlobalSocket()
  // The socket connects in the background, so the test waits for the line that reports it before
  // it pays.
  await vi.waitUntil(() => printed.mock.calls.some(([line]) => String(line).startsWith('onConnectEvent')), PATIENT)
  const pay = openPayment()
  expect(await balance()).toBe(250_000)

  // `run` can resolve to undefined, as it does for a repeated payment, and null stands in for that
  // here.
  expect(judge((await pay('999999')) ?? null).accepted).toBe(false)
  expect(judge((await pay()) ?? null).accepted).toBe(true)

  expect(await balance()).toBe(248_980)
  const history = await run('GET_API_RESPONSE_NEW', { url: HISTORY })
  expect(getValueUsingKey('data.TransactionHistoryList', history)).toContainEqual(
    expect.objectContaining({ Service: 'Min Thu', TransactionType: 'DR', TransactionAmount: 1000 }),
  )

  await vi.waitUntil(() => bank.records.length > 0, PATIENT)
  const logged = JSON.stringify([bank.records, printed.mock.calls])
  // Shows that the payment was logged at all; otherwise the search for secrets below would pass on
  // an empty log.
  expect(logged).toContain(PAYMENT)
  // The word boundaries keep a longer number that happens to contain the same digits, such as an
  // id, from counting as a leak.
  for (const secret of [PASSWORD, PIN, '999999', '123456']) expect(logged).not.toMatch(new RegExp(`\\b${secret}\\b`))
})

// Response code 2 stands for pending: the client can't know whether the bank carried out the
// payment. The balance shows that it did, and that the client didn't send it again.
test('a payment whose answer is lost is pending, and the money moved once', async () => {
  bank.faults.play({ path: PAYMENT, kind: 'lost' })
  expect(await openPayment()()).toMatchObject({ responseCode: 2 })
  expect(await balance()).toBe(248_980)
})

test('a payment sent twice at once from one screen moves the money once', async () => {
  const pay = openPayment()
  // Both calls start before either has an answer. The second resolves to undefined without a
  // payment, and the balance falls by 1,020 once.
  const answers = await Promise.all([pay(), pay()])
  expect(answers).toEqual([expect.objectContaining({ responseCode: 0 }), undefined])
  expect(await balance()).toBe(248_980)
})

// Both faults are played on the same request, so the different outcomes come from the answers
// alone: only the expired token may end the login.
test('an expired token ends the login, and a web page in place of an answer is an error', async () => {
  bank.faults.play({ path: HISTORY, kind: 'expired' })
  expect(judge(await run('GET_API_RESPONSE_NEW', { url: HISTORY }))).toMatchObject({ accepted: false, endsLogin: true })
  bank.faults.play({ path: HISTORY, kind: 'nonsense' })
  expect(judge(await run('GET_API_RESPONSE_NEW', { url: HISTORY }))).toMatchObject({
    accepted: false,
    endsLogin: false,
    alert: { type: 'Failure' },
  })
})

test("the second channel can't change addresses, masked fields, the login, the screens that open or the currency", async () => {
  ActivitySocket.setGlobalSocket()
  const names = [
    'KEY_WebServiceUrl',
    'KEY_WebSocketUrl',
    'KEY_MASK_REQUEST_PARAM',
    'LOGINUSERNAME',
    'KEY_XSRF',
    // These settings name a screen to open, and one screen shows any web page.
    'KEY_UPDATE_KYC_DIALOG',
    'KEY_TEMP_ACCOUNT_DIALOG',
    'KEY_USER_BINDING_FIELDS',
    // If the currency were called "1", the app would read "15000" as 5000.
    'Key_CurrecyCode',
    'Key_Precision',
  ] as const
  // Read before and after the pushes, so the test needs no fixed values and also covers settings
  // that are empty.
  const read = () => names.map((name) => AppCache.get(name))
  const before = read()
  for (const name of names) bank.push(keyOf(name), 'http://stranger.example')
  // Nothing reports that a pushed value was ignored. This setting may be changed and is pushed
  // last, so once it has arrived, the ones before it have been handled as well. It is pushed as
  // text and read back as a number.
  bank.push('KEY_CHECK_FOR_APP_UPDATE', '3')
  await vi.waitUntil(() => AppCache.get('KEY_CHECK_FOR_APP_UPDATE') === 3, PATIENT)
  expect(read()).toEqual(before)
})

test('the second channel stores no long values, nor any that the app never reads', async () => {
  ActivitySocket.setGlobalSocket()
  // Measures all stored preferences as JSON, so a value counts under whatever name it was stored.
  const size = () => JSON.stringify(getState().preference).length
  const before = size()
  for (const key of ['ECC_SPLITTER_REQUEST', 'cd630921-558e-4cd1-8c49-6165f3885b10']) bank.push(key, '~'.repeat(5000))
  // Short values under many unknown keys: if they were kept, their 500 × 10 characters alone would
  // exceed the limit of 1,000 below, as would a single one of the long values above.
  for (let count = 0; count < 500; count++) bank.push(`key ${count}`, '~'.repeat(10))
  // Not 3, which the test before may have left in the shared store; waiting for that could end at
  // once.
  bank.push('KEY_CHECK_FOR_APP_UPDATE', '2')
  await vi.waitUntil(() => AppCache.get('KEY_CHECK_FOR_APP_UPDATE') === 2, PATIENT)
  expect(size() - before).toBeLessThan(1000)
})

test('encrypted answers can be read; a damaged one is an error, or leaves a payment pending', async () => {
  ActivitySocket.setGlobalSocket()
  bank.push('ECC_ENABLE', '1')
  bank.push('ECC_ENABLE_RESPONSE', 'true')
  // Both settings must have reached the client before the bank begins to encrypt, or it wouldn't
  // expect encrypted answers.
  await vi.waitUntil(() => AppCache.get('ECC_ENABLE') && AppCache.get('ECC_ENABLE_RESPONSE'), PATIENT)
  bank.switches.encryption = 'right'
  expect(await balance()).toBe(250_000)
  // Quotes, a dollar sign and a backslash would come back changed if a step on the way escaped
  // them wrongly or took "$3" for a replacement pattern.
  const request = { data: { name: 'Aye "$3" Chan \\' } }
  const answer = await callAPI({ url: 'adapter/v1/submittedForm', method: 'POST', request })
  expect(getValueUsingKey('data.name', answer)).toBe(request.data.name)

  bank.switches.encryption = 'damaged'
  // A damaged answer to a query is a plain error, since asking again changes nothing. After a
  // payment the money may have moved, so the result is pending, and the last balance shows that it
  // did move.
  expect(await run('GET_WALLETS', {})).toMatchObject({ responseCode: 1, errCode: -150015 })
  expect(await openPayment()()).toMatchObject({ responseCode: 2 })

  bank.switches.encryption = 'none'
  // Has to go together with the bank's switch above, and keeps the settings from staying on in the
  // shared store.
  AppCache.set({ ECC_ENABLE: false, ECC_ENABLE_RESPONSE: false })
  expect(await balance()).toBe(248_980)
})
