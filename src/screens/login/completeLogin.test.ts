// @vitest-environment jsdom
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { completeLogin } from './completeLogin'

beforeAll(() => openStore(() => {}))
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test("a user who has chosen a language before the login can log in, even if the bank doesn't answer that request", async () => {
  AppCache.set({ KEY_Locale: 'mm', KEY_PRE_LOGIN_LANGUAGE_CHANGE: true })
  const UserAccount = [{ UserAccountIdentifier: '0925', Param1: '1', Param2: 'en' }]
  vi.stubGlobal('fetch', async (url: string) =>
    url.endsWith('updatelanguagepreference')
      ? new Promise(() => {})
      : Response.json({ responseCode: 0, data: { UserAccount } }),
  )
  vi.useFakeTimers()
  const isComplete = completeLogin({ username: '0925', password: '258025' }, { data: {} }, () => true)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(isInside()).toBe(true)
  expect(await isComplete).toBe(true)
  // The language stays, and the next login sends it again.
  expect([AppCache.get('KEY_Locale'), AppCache.get('KEY_PRE_LOGIN_LANGUAGE_CHANGE')]).toEqual(['mm', true])
})
