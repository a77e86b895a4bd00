/*
 * Calls callAPI with loosely typed options and inspects the request that reaches the stubbed bank.
 * The tables cover which token is sent, whose identifier is put into the body, and which options
 * are turned down before anything is sent. The last test covers lost answers.
 */
import { beforeEach, expect, test } from 'vitest'
import { getAuthorizationToken } from '@/platform/app/build'
import { callAPI } from './callAPI'
import { stubBank } from './stubBank.testing'

const bank = stubBank()
// The void matters: mockClear returns the mock, and vitest would call a function returned from
// beforeEach as a clean-up after the test.
beforeEach(() => void bank.ask.mockClear())

const build = getAuthorizationToken()

// Given headers win, even over the token for "cms" and even if they contain no token. Next comes
// the build's token for "cms", then a given token, then the user's.
test.each([
  ['the token of the user', { url: 'adapter/v1/pay' }, 'Bearer user'],
  ['a given token', { url: 'adapter/v1/pay', accessToken: 'Bearer given' }, 'Bearer given'],
  ['the token of the build for "cms"', { url: 'submit/cms/a', accessToken: 'Bearer given', method: 'post' }, build],
  ['given headers', { url: 'cms/a', headers: { authorization: 'Basic given' } }, 'Basic given'],
  ['no token if given headers have none', { url: 'adapter/v1/pay', headers: { a: 'b' } }, null],
  ['the user token if given headers are blank', { url: 'adapter/v1/pay', headers: { a: undefined } }, 'Bearer user'],
])('a request is sent with %s', async (_, options, expected) => {
  await callAPI(options)
  expect(bank.request().headers.get('authorization')).toBe(expected)
})

// Only a POST gets the user's identifier, and one that the caller names takes precedence. Where
// undefined is expected, the body must still have its data record, or reading the member would
// throw.
test.each([
  [{ url: 'adapter/v1/pay', method: 'post' }, '09250000001'],
  [{ url: 'adapter/v1/pay', method: 'POST', request: { data: { userIdentifier: '1' } } }, '1'],
  [{ url: 'adapter/v1/pay', method: 'POST', userIdentifier: '2' }, '2'],
  [{ url: 'adapter/v1/pay', method: 'POST', replaceLoggedInUser: true }, undefined],
  [{ url: 'adapter/v1/verifyotp', method: 'POST' }, undefined],
  [{ url: 'adapter/v1/pay', method: 'PUT', request: { data: {} } }, undefined],
])('the body of %j names the user %s', async (options, expected) => {
  await callAPI(options)
  expect(JSON.parse(await bank.request().text()).data.userIdentifier).toBe(expected)
})

// The casts let values through that the types forbid. The 404 comes from the app's own failure, as
// no server was asked.
test.each([
  { url: 'adapter/v1/pay', method: 'DELETE' },
  { url: 'adapter/v1/pay', method: '' },
  { url: ' ' },
  { url: null },
  { url: 7 as never },
  { url: 'adapter/v1/pay', method: 7 as never },
])('%j sends nothing, and fails', async (options) => {
  const answer = await callAPI(options)
  expect(answer).toMatchObject({ responseCode: 1, errCode: 404 })
  expect(answer).toSatisfy(Object.isFrozen)
  expect(bank.ask).not.toHaveBeenCalled()
})

// A POST counts as a change unless the options say otherwise, so the same lost connection gives 2
// here and 1 with changes set to false. The single call also shows that a lost change isn't sent
// again.
test('a configured POST without a body or headers is sent, and its lost answer is pending', async () => {
  bank.ask.mockRejectedValueOnce(new TypeError('connection reset'))
  const answer = await callAPI({ url: 'adapter/v1/pay', method: 'POST', request: null, headers: null })
  expect(bank.ask).toHaveBeenCalledOnce()
  expect(answer).toMatchObject({ responseCode: 2 })

  bank.ask.mockRejectedValueOnce(new TypeError('connection reset'))
  expect(await callAPI({ url: 'adapter/v1/list', method: 'POST', changes: false })).toMatchObject({ responseCode: 1 })
})
