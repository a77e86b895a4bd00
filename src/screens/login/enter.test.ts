// @vitest-environment jsdom
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { enter } from './enter'

beforeAll(() => openStore(() => {}))
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('whoever has chosen a language before the login gets in, also if the bank never answers to that', async () => {
  AppCache.set({ KEY_Locale: 'mm', KEY_PRE_LOGIN_LANGUAGE_CHANGE: true })
  const UserAccount = [{ UserAccountIdentifier: '0925', Param1: '1', Param2: 'en' }]
  vi.stubGlobal('fetch', async (url: string) =>
    url.endsWith('updatelanguagepreference')
      ? new Promise(() => {})
      : Response.json({ responseCode: 0, data: { UserAccount } }),
  )
  vi.useFakeTimers()
  const entered = enter({ username: '0925', password: '258025' }, { data: {} }, () => true)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(isInside()).toBe(true)
  expect(await entered).toBe(true)
  // It stays, and the bank hears of it at the next login.
  expect([AppCache.get('KEY_Locale'), AppCache.get('KEY_PRE_LOGIN_LANGUAGE_CHANGE')]).toEqual(['mm', true])
})
