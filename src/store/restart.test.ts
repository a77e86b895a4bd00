// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { restartApp } from '@/platform/app/restart'
import { openStore } from './openStore'
import { flush } from './persistence'
import { AppCache } from './preferences'
import { changeDirection, restartMark } from './restart'

vi.mock(import('@/platform/app/restart'), () => ({ restartApp: vi.fn<typeof restartApp>() }))

test("on a full phone, the app doesn't restart, and the user stays logged in", async () => {
  await openStore(() => {})
  AppCache.set({ KEY_Locale: 'ar', MOBILENO: '0925' })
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

test('the app restarts if only large data finds no space', async () => {
  vi.mocked(restartApp).mockClear()
  const setItem = Storage.prototype.setItem
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    if (key === 'cms') throw new Error('full')
    setItem.call(this, key, value)
  })
  AppCache.setCache({ 'cms/pages': 'a large page' })
  await changeDirection(true)
  expect(restartApp).toHaveBeenCalledOnce()
})
