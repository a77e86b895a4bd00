import { beforeEach, expect, test } from 'vitest'
import { getAuthorizationToken } from '../platform/build'
import { callAPI } from './callAPI'
import { stubBank } from './stubBank'

const bank = stubBank()
beforeEach(() => void bank.ask.mockClear())

const build = getAuthorizationToken()

test.each([
  ['the user, else', { url: 'adapter/v1/pay' }, 'Bearer user'],
  ['a given token', { url: 'adapter/v1/pay', accessToken: 'Bearer given' }, 'Bearer given'],
  ['the build for all of "cms"', { url: 'submit/cms/a', accessToken: 'Bearer given', method: 'post' }, build],
  ['given headers', { url: 'cms/a', headers: { authorization: 'Basic given' } }, 'Basic given'],
  ['nothing that given headers lack', { url: 'adapter/v1/pay', headers: { a: 'b' } }, null],
])('a request proves itself with %s', async (_, options, expected) => {
  await callAPI(options)
  expect(bank.request().headers.get('authorization')).toBe(expected)
})

test.each([
  [{ url: 'adapter/v1/pay', method: 'post' }, '09250000001'],
  [{ url: 'adapter/v1/pay', method: 'POST', request: { data: { userIdentifier: '1' } } }, '1'],
  [{ url: 'adapter/v1/pay', method: 'POST', replaceLoggedInUser: true }, undefined],
  [{ url: 'adapter/v1/verifyotp', method: 'POST' }, undefined],
  [{ url: 'adapter/v1/pay', method: 'PUT', request: { data: {} } }, undefined],
])('the body of %j names the user %s', async (options, expected) => {
  await callAPI(options)
  expect(JSON.parse(await bank.request().text()).data.userIdentifier).toBe(expected)
})

test.each([
  { url: 'adapter/v1/pay', method: 'DELETE' },
  { url: 'adapter/v1/pay', method: '' },
  { url: ' ' },
  { url: null },
])('%j sends nothing, and fails', async (options) => {
  const answer = await callAPI(options)
  expect(answer).toMatchObject({ responseCode: 1, errCode: 404 })
  expect(answer).toSatisfy(Object.isFrozen)
  expect(bank.ask).not.toHaveBeenCalled()
})
