/*
 * Drives whole sandbox banks from outside, over HTTP, sockets and a child process, and compares
 * the answers with the bank's own ledger and printed lines. Each test opens a bank of its own, so
 * payments, switches and faults don't leak into the next test. Most tests log in first, then send
 * requests with the token they got. Expected sums rest on the sandbox's initial balances and
 * history, so a change to those data must be followed here.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { io } from 'socket.io-client'
import { expect, onTestFinished, test } from 'vitest'
import { SANDBOX } from '../settings/build.ts'
import { openBank, sendRaw, sign, transfer } from './testClient.ts'

test('a user logs in and pays, and the balances and the history are right', async () => {
  const { post, logIn } = await openBank()
  const token = await logIn('09250000001')
  const balance = async (by = token) => (await post('adapter/v1/getBalance', {}, by)).data.balanceData

  expect(await balance()).toEqual([
    { pouchExternalId: 'EMONEY', unusedValueMajor: 250_000 },
    { pouchExternalId: 'VIDIV', unusedValueMajor: 12_500 },
  ])
  const { data } = await post('adapter/v1/p2ptransfer', transfer, token)
  // 250,000 less the amount of 1,000 and the fee of 20.
  expect(await balance()).toContainEqual({ pouchExternalId: 'EMONEY', unusedValueMajor: 248_980 })
  const receiver = await logIn('09250000002')
  // The receiver gets the full 1,000, since the sender bears the fee.
  expect(await balance(receiver)).toEqual([{ pouchExternalId: 'EMONEY', unusedValueMajor: 21_000 }])

  const history = await post('adapter/v1/viewTransactionHistoryV2', {}, token)
  // Newest first, so each closing balance is the one below it with the row's own amount applied:
  // 250,000 - 1,000 = 249,000, then - 20 = 248,980. The fee is a row of its own, above its
  // payment.
  expect((history.data.TransactionHistoryList as unknown[]).slice(0, 7)).toMatchObject([
    { Unit: 'FEES', TransactionType: 'DR', TransactionAmount: 20, ClosingBalanceInMajor: 248_980 },
    { Unit: 'EMONEY', TransactionType: 'DR', TransactionAmount: 1000, ClosingBalanceInMajor: 249_000 },
    { Unit: 'FEES', ClosingBalanceInMajor: 250_000 },
    { Service: 'Hla Hla', TransactionType: 'DR', ClosingBalanceInMajor: 250_020 },
    { Service: 'CASH_IN', TransactionType: 'CR', ClosingBalanceInMajor: 251_520 },
    { Unit: 'DISCOUNT', TransactionType: 'CR', ClosingBalanceInMajor: 201_520 },
    { Service: 'TOP_UP', TransactionType: 'DR', ClosingBalanceInMajor: 201_420 },
  ])
  const detail = await post('adapter/v1/getTransactionStatus', { TransactionId: data.transactionId }, token)
  expect(detail.data.TransactionHistoryList).toMatchObject([
    { Unit: 'EMONEY', FromName: 'Aye Chan', ToName: 'Min Thu', Remarks: 'Rice' },
    { Unit: 'FEES', ToName: 'Bank' },
  ])
})

// Each row changes one field of a valid transfer, so only that field can cause the refusal.
// 249,981 alone is below the balance of 250,000, which shows that the fee counts, too: with 20
// more it is 250,001.
test.each([
  ['more than the balance', { amount: '249981' }, '-120008'],
  ['an amount of 0', { amount: '0' }, '7002'],
  ['a negative amount', { amount: '-5' }, '7002'],
  ['more digits than money has', { amount: '1.005' }, '7002'],
  ['more than a number holds', { amount: '9'.repeat(30) }, '7002'],
  ['a wrong PIN', { transactionPin: '111111' }, '-120083'],
  ['an unknown receiver', { mobile: '09999999999' }, '-120029'],
  ['the sender as receiver', { mobile: '09250000001' }, '-120024'],
  ['a receiver without a wallet', { mobile: '09250000003' }, '-120012'],
])("a transfer with %s is refused, and isn't posted", async (_what, change, errCode) => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  // The ledger already holds the initial history, so the test compares counts instead of expecting
  // none.
  const before = bank.ledger.postings.length

  const answer = await post('adapter/v1/p2ptransfer', { ...transfer, ...change }, token)

  // A refusal has HTTP status 200 by default. Clients must look at `responseCode` and `errCode`.
  expect(answer).toMatchObject({ status: 200, responseCode: 1, errCode })
  expect(bank.ledger.postings).toHaveLength(before)
})

test('a repeated payment gets its first answer, unless it was refused', async () => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  const before = bank.ledger.postings.length
  const pay = (requestTransactionId: string, change = {}) =>
    post('adapter/v1/p2ptransfer', { ...transfer, ...change, requestTransactionId }, token)

  // The refused try uses the same id as the next one. If refusals were remembered, too, a user who
  // mistyped the PIN could not try again with that id.
  expect(await pay('A', { transactionPin: '111111' })).toMatchObject({ responseCode: 1 })
  const first = await pay('A')
  expect(first).toMatchObject({ responseCode: 0 })
  expect(await pay('A')).toEqual(first)
  expect(bank.ledger.postings).toHaveLength(before + 1)
  // Only the id tells a repeat from a new payment; all other fields are equal here.
  expect((await pay('B')).data.transactionId).not.toBe(first.data.transactionId)
})

test('each voucher has a code of its own', async () => {
  const { post, logIn } = await openBank()
  const token = await logIn('09250000001')
  // Takes a new id for each purchase, so that the second isn't taken for a repeat of the first.
  const buy = async (requestTransactionId: string) => {
    const sale = { page_id: 'VOUCH', amount: '1000', transactionPin: '135790', requestTransactionId }
    const { data } = await post('adapter/v1/buy', sale, token)
    return data.TransactionHistoryList as [{ Token: string }]
  }
  const [{ Token }] = await buy('A')
  expect(Token).toMatch(/^\d{4} \d{4} \d{4}$/)
  expect((await buy('B'))[0].Token).not.toBe(Token)
})

test('a request for money can only be paid with its exact amount', async () => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  const before = bank.ledger.postings.length
  const pay = (amount: string) =>
    post('adapter/v1/payrequest', { requestId: 'TEA45', amount, transactionPin: '135790' }, token)
  // Differs from the right amount by a factor of 100, so mixing up whole units and hundredths
  // would show. The refusal must also leave the request open for the payment below.
  expect(await pay('45.00')).toMatchObject({ responseCode: 1 })
  expect(bank.ledger.postings).toHaveLength(before)
  expect(await pay('4500.00')).toMatchObject({ responseCode: 0 })
})

test('every malformed request gets an answer, and the bank keeps running', async () => {
  const { bank, printed, send, logIn } = await openBank()
  const token = await logIn('09250000001')
  // After JSON parsing, these are numbers where functions belong, so turning the object into a
  // string or a number throws a TypeError.
  const odd = { toString: 1, valueOf: 1 }
  // The first bodies break the parsing or the envelope; 9e15 is beyond the largest time that a
  // Date can hold. The signed ones get past the checksum, so the odd values reach the code of the
  // paths.
  const bodies = [
    '',
    '{',
    'null',
    '[]',
    '{"data":null}',
    '{"data":{"timestamp":9e15},"CheckSum":{"toString":1}}',
    '{"data":{"__proto__":1}}',
    sign({ transactionPin: odd, amount: odd, mobile: odd }),
    sign({ amount: odd, mobile: odd, userIdentifier: odd }),
    sign({ amount: 5, mobile: odd }),
    sign({ username: odd, password: odd, transactionId: odd, otp: odd, TransactionId: odd }),
  ]
  for (const body of bodies) {
    await send('adapter/v1/login', body, SANDBOX.customerPost)
    for (const path of ['verifyotp', 'getBalance', 'p2ptransfer', 'getTransactionStatus', 'none']) {
      await send(`adapter/v1/${path}`, body, token)
    }
  }
  const headers = { authorization: SANDBOX.customerGet }
  // A "%" without two hex digits makes `decodeURIComponent` throw.
  for (const path of ['//', '/api/%', '/api/cms/v1/default_layout_%']) await sendRaw(bank.url, { path, headers })
  // Plain objects inherit "constructor", so a lookup without `Object.hasOwn` would take it for a
  // command.
  await sendRaw(bank.url, { method: 'POST', path: '/api/constructor' }, '{}')
  // `settle` turns an unexpected error into a 500 answer and prints "Failed", while a `Refusal`
  // prints "Refused". The printed lines therefore reveal errors that the answers alone would hide.
  expect(printed.filter((line) => line.startsWith('Failed'))).toEqual([])
})

test.each([
  ['http://localhost:8081', '127.0.0.1:4600', true],
  ['http://127.0.0.1:19006', '127.0.0.1:4600', true],
  ['http://192.168.1.7:8081', '192.168.1.7:4600', true],
  ['http://192.168.1.8:8081', '192.168.1.7:4600', false],
  ['http://localhost.example.com', '127.0.0.1:4600', false],
  ['null', '127.0.0.1:4600', false],
])('a page of %s may read answers of %s: %s', async (origin, host, isAllowed) => {
  const { bank } = await openBank()
  // Makes one path fail on purpose, to see the headers on an error of the server, too.
  bank.faults.play({ path: 'broken', kind: 'status' })
  const headers = { origin, host }
  const preflight = { ...headers, 'access-control-request-private-network': 'true' }

  const answers = [
    await sendRaw(`${bank.url}/api/adapter/v1/getBalance`, { method: 'OPTIONS', headers: preflight }),
    await sendRaw(`${bank.url}/api/adapter/v1/getBalance`, { method: 'POST', headers }),
    await sendRaw(`${bank.url}/api/broken`, { headers }),
  ]

  expect(answers.map(({ statusCode }) => statusCode)).toEqual([204, 401, 500])
  // The headers must be on errors as well, or the browser hides the status from the page.
  // `respond` sets them before it does anything else.
  for (const answer of answers) {
    expect(answer.headers['access-control-allow-origin']).toBe(isAllowed ? origin : undefined)
    expect(answer.headers['access-control-allow-private-network']).toBe(isAllowed ? 'true' : undefined)
  }
})

test('connected apps get a pushed value at once, and others when they connect', async () => {
  const { bank } = await openBank()
  const connect = () => {
    const socket = io(bank.url, { transports: ['websocket'], forceNew: true })
    onTestFinished(() => void socket.close())
    // A promise resolves with one value, so the event's arguments are gathered in an array.
    return (event: string) => new Promise((resolve) => socket.once(event, (...values) => resolve(values)))
  }
  const nextEvent = connect()
  await nextEvent('onConnectEvent')
  // Listens before the push is sent, since an event without a listener is lost.
  const pushed = nextEvent('notifyUpdation')
  await fetch(`${bank.url}/sandbox/push`, { method: 'POST', body: '{"key":"KEY_A","value":"2"}' })

  expect(await pushed).toEqual(['KEY_A', '2'])
  // This app connects after the push, and finds the value among all versions that it gets at the
  // start.
  expect(await connect()('onConnectEvent')).toEqual([expect.objectContaining({ KEY_A: '2' })])
})

// macOS has no second loopback address.
test.skipIf(process.platform === 'darwin')(
  "other computers can only reach a bank on 0.0.0.0, and can't send it commands",
  async () => {
    const { bank } = await openBank()
    const { bank: open } = await openBank('0.0.0.0')
    const other = '127.0.0.2'
    const push = { method: 'POST', path: '/sandbox/push' }
    const value = '{"key":"a","value":"b"}'

    await expect(sendRaw(bank.url, { hostname: other })).rejects.toThrow('ECONNREFUSED')
    expect(await sendRaw(open.url, { hostname: other, path: '/ip' })).toMatchObject({ statusCode: 200 })
    expect(await sendRaw(open.url, push, value)).toMatchObject({ statusCode: 200 })
    expect(await sendRaw(open.url, { ...push, localAddress: other }, value)).toMatchObject({ statusCode: 404 })
  },
)

test('Node runs the sandbox without a build', async () => {
  const bank = spawn(process.execPath, [`${import.meta.dirname}/main.ts`], {
    env: { ...process.env, PORT: '0' },
  })
  onTestFinished(() => void bank.kill())
  // Waits for stderr, too, so that a failed start shows its message at once instead of running
  // into the time limit.
  const [line] = await Promise.race([once(bank.stdout, 'data'), once(bank.stderr, 'data')])
  expect(String(line)).toMatch(/^The sandbox bank listens at http:\/\/127\.0\.0\.1:\d+\n$/)
})
