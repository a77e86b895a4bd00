// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { secureStore } from '@/platform/storage/secureStore'
import { MiniAppTokens } from '@/store/secureStore'
import { forgetUser } from '@/store/session'
import { prepareStorage } from './prepareStorage'

test("if the app ends while it deletes a user's secrets, the next start deletes the rest", async () => {
  await prepareStorage()
  await MiniAppTokens.set('shop', 'of the last user')
  vi.spyOn(secureStore, 'remove').mockImplementation(async (key) => {
    if (key.endsWith('shop')) throw new Error('the app has ended')
  })
  await forgetUser()
  vi.restoreAllMocks()
  await prepareStorage()
  expect(await MiniAppTokens.get('shop')).toBe('')
})
