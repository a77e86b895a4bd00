// @vitest-environment jsdom
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { overlays, closeOverlays } from '@/navigation/overlays/overlayStack'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { beginSession, closeSession, isInside } from '@/store/session'
import { resendStepOtp } from './resendStepOtp'

const URL = 'adapter/v1/resendotp'
const sent = { responseCode: 0 }
const expired = { responseCode: 1, errCode: 1006 }

beforeAll(() => openStore(() => {}))
beforeEach(() => logIn('Bearer Aye Chan'))
afterEach(() => {
  closeOverlays()
  vi.unstubAllGlobals()
})

function logIn(token: string) {
  beginSession(token)
  AppCache.set({ KEY_IsLogin: true })
}

test.each([sent, expired])('the next login hears nothing of the answer %j to the last one', async (answer) => {
  const late = Promise.withResolvers<Response>()
  vi.stubGlobal('fetch', () => late.promise)
  const resent = resendStepOtp({ url: URL, method: 'POST' })
  await closeSession()
  logIn('Bearer Min Thu')
  late.resolve(Response.json(answer))
  await resent
  expect([isInside(), overlays.get()]).toEqual([true, []])
})

test("the end of a customer's login doesn't end the agent's", async () => {
  vi.stubGlobal('fetch', async () => Response.json(expired))
  await resendStepOtp({ url: URL, method: 'POST' }, '7', 'Bearer Ma Su')
  expect([isInside(), overlays.get().length]).toEqual([true, 1])
})

test('without a method, the request is sent with GET', async () => {
  const fetch = vi.fn<typeof globalThis.fetch>(async () => Response.json(sent))
  vi.stubGlobal('fetch', fetch)
  await resendStepOtp({ url: URL, method: '' })
  expect(fetch.mock.lastCall?.[1]?.method).toBe('GET')
})
