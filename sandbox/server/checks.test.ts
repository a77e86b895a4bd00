/*
 * Sends requests over HTTP to a freshly opened bank and asserts how its checks refuse them: a
 * false checksum, an unmasked PIN, a missing or expired token, an unconfirmed login, and data of
 * someone else. Each test opens its own bank, so balances, sessions and printed lines don't carry
 * over. `send` takes an envelope that `sign` has already made, which lets a test alter it
 * afterwards, while `post` takes bare data.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { SANDBOX } from '../../settings/build.ts'
import { openBank, sign, transfer } from '../testClient.ts'

const TRANSFER = 'adapter/v1/p2ptransfer'

// The clock is restored here rather than at the end of a test, so that it also happens after a
// failed assertion.
afterEach(() => vi.useRealTimers())

test('a wrong checksum is refused, and the right one is printed', async () => {
  const { bank, printed, send, logIn } = await openBank()
  const token = await logIn('09250000001')
  const body = sign({ userIdentifier: '09250000001' })

  // The checksum covers the JSON of all the data, so one more field is enough to make the old
  // `CheckSum` wrong.
  const changed = { ...body, data: { ...body.data, extra: 1 } }
  expect(await send('adapter/v1/getBalance', changed, token)).toMatchObject({ errCode: '7002' })
  // One second more changes the nonce text that is hashed, although no other field differs.
  const later = { ...body, data: { ...body.data, timestamp: body.data.timestamp + 1 } }
  expect(await send('adapter/v1/getBalance', later, token)).toMatchObject({ errCode: '7002' })
  expect(printed.at(-1)).toMatch(new RegExp(`expected [0-9a-f]{64}, came "${body.CheckSum}"`))

  expect(await send('adapter/v1/getBalance', body, token)).toMatchObject({ responseCode: 0 })
  // Refused requests are counted as well: three were sent above, and two came before them during
  // the login.
  expect(bank.requests).toHaveLength(5)
})

test('an unmasked PIN is refused, and neither printed nor sent back', async () => {
  const { bank, printed, send, logIn } = await openBank()
  const token = await logIn('09250000001')
  // As base64, "135790" gives 4 bytes and "null" gives 3. Neither fills a cipher block of 16
  // bytes, so decryption fails for each value.
  for (const transactionPin of ['135790', 135790, null]) {
    const answer = await send(TRANSFER, sign({ ...transfer, transactionPin }), token)
    expect(answer).toMatchObject({ responseCode: 1, errCode: '7002' })
    expect(JSON.stringify([answer, printed])).not.toContain('135790')
  }
  expect(bank.ledger.balance('09250000001', 'EMONEY')).toBe(250_000_00)
})

test('a request without a valid token is refused', async () => {
  // Only `Date` is faked. Faked timers could stall the real HTTP requests.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { printed, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  const balance = (authorization: string) => post('adapter/v1/getBalance', {}, authorization)

  expect(await balance(token)).toMatchObject({ status: 200, responseCode: 0 })
  expect(await balance('')).toMatchObject({ status: 401 })
  expect(await balance(SANDBOX.customerPost)).toMatchObject({ status: 401 })
  // A POST outside `cms/` needs a build's POST token, so the GET token of the same build is
  // refused.
  expect(await post('adapter/v1/login', {}, SANDBOX.customerGet)).toMatchObject({ status: 401 })
  vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000)
  expect(await balance(token)).toMatchObject({ status: 401 })

  // The four refusals are printed, one line each, and the successful requests add none.
  expect(printed).toHaveLength(4)
  expect(printed.join()).not.toMatch(/Basic|Bearer/)
})

test("the bank's configuration can be read by the build and by a user", async () => {
  const { bank, logIn } = await openBank()
  const read = (authorization: string) =>
    fetch(`${bank.url}/api/cms/v1/default_languages_getActiveLanguages`, { headers: { authorization } })
  expect((await read(SANDBOX.customerGet)).status).toBe(200)
  expect((await read(await logIn('09250000001'))).status).toBe(200)
  expect((await read('Bearer unknown')).status).toBe(401)
})

test('before its OTP is confirmed, a login can only confirm it or request it again', async () => {
  const { post, enter } = await openBank()
  const { token, transactionId } = await enter('09250000001')
  const refused = { responseCode: 1, errCode: '-150006' }

  expect(await post('adapter/v1/getUserAccount', {}, token)).toMatchObject(refused)
  expect(await post(TRANSFER, transfer, token)).toMatchObject(refused)
  expect(await post('adapter/v1/resendotp', { transactionId }, token)).toMatchObject({ responseCode: 0 })
  // A wrong code neither confirms the login nor ends it: the same transaction accepts the right
  // code below.
  const wrong = await post('adapter/v1/verifyotp', { transactionId, otp: '000000' }, token)
  expect(wrong).toMatchObject({ responseCode: 1, errCode: '-120074' })
  expect(await post('adapter/v1/getUserAccount', {}, token)).toMatchObject(refused)
  await post('adapter/v1/verifyotp', { transactionId, otp: '123456' }, token)
  expect(await post('adapter/v1/getUserAccount', {}, token)).toMatchObject({ responseCode: 0 })
})

test("a user can't read the balance or payments of another user", async () => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000002')

  const balance = await post('adapter/v1/getBalance', { userIdentifier: '09250000001' }, token)
  expect(balance).toMatchObject({ responseCode: 1, errCode: '-121000' })
  const TransactionId = bank.ledger.entriesOf('09250000001')[0]?.posting.id
  const detail = await post('adapter/v1/getTransactionStatus', { TransactionId }, token)
  expect(detail).toMatchObject({ responseCode: 1, errCode: '-120066' })
})
