import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { context } from '@/network/context'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { beginSession } from '@/store/session'
import { setServiceToken, removeServiceToken } from '@/store/userToken'
import { joinAppSession, leaveAppSession } from './appSession'

const logins = vi.fn<(request: string) => string>()
const first = {}
const second = {}

beforeEach(async () => {
  await openStore(() => {})
  let count = 0
  logins.mockReset().mockImplementation(() => `APP${++count}`)
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) =>
    Response.json({ responseCode: 0, data: { access_token: logins(body) } }),
  )
  AppCache.set({ LOGINUSERNAME: '0925', KEY_IsLogin: false })
})
afterEach(() => {
  leaveAppSession(first)
  leaveAppSession(second)
  beginSession('')
})

const credentials = () => [context().userToken, context().userIdentifier]

test('screens share one login of the app, which names no user and ends when the last of them closes', async () => {
  await joinAppSession(first)
  await joinAppSession(second)
  leaveAppSession(first)
  expect([logins.mock.calls.length, ...credentials()]).toEqual([1, 'Bearer APP1', undefined])
  leaveAppSession(second)
  expect(credentials()).toEqual(['', '0925'])
  // The request doesn't contain the last user of the phone.
  expect(logins.mock.calls[0]![0]).not.toContain('userIdentifier')
})

test('if the screen closes before the answer comes, the token is not stored', async () => {
  const joined = joinAppSession(first)
  leaveAppSession(first)
  await joined
  expect(credentials()).toEqual(['', '0925'])
})

test('a user who is logged in, or logs in later, keeps their own token', async () => {
  await joinAppSession(first)
  beginSession('Bearer own')
  AppCache.set({ KEY_IsLogin: true })
  leaveAppSession(first)
  expect(await joinAppSession(second)).toBe(await joinAppSession(first))
  expect(credentials()).toEqual(['Bearer own', '0925'])
  leaveAppSession(first)
  leaveAppSession(second)
  expect(credentials()).toEqual(['Bearer own', '0925'])
})

test("a service with its own login doesn't change the app's login, and its token ends with it", async () => {
  const service = {}
  await joinAppSession(first)
  setServiceToken(service, 'Bearer own')
  await joinAppSession(second)
  expect([logins.mock.calls.length, ...credentials()]).toEqual([1, 'Bearer own', undefined])
  removeServiceToken(service)
  expect(credentials()).toEqual(['Bearer APP1', undefined])

  setServiceToken(service, 'Bearer own')
  leaveAppSession(first)
  leaveAppSession(second)
  removeServiceToken(service)
  expect(credentials()).toEqual(['', '0925'])
})
