// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { restartApp } from '@/platform/app/restart'
import { openStore } from './openStore'
import { flush } from './persistence'
import { AppCache } from './preferences'
import { changeDirection, restartMark } from './restart'

vi.mock(import('@/platform/app/restart'), () => ({ restartApp: vi.fn<typeof restartApp>() }))

test('a phone that is full stays as it is, and nobody has to log in again', async () => {
  await openStore(() => {})
  AppCache.set({ KEY_Locale: 'ar' })
  await flush()
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  await changeDirection(true)
  expect(restartApp).not.toHaveBeenCalled()
  expect(restartMark()).toBeUndefined()
  full.mockRestore()
  await changeDirection(true)
  expect(restartApp).toHaveBeenCalledOnce()
})
