// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { restartApp } from '@/platform/app/restart'
import { openStore } from './openStore'
import { flush } from './persistence'
import { AppCache } from './preferences'
import { changeDirection, onRestart, restartMark } from './restart'

vi.mock(import('@/platform/app/restart'), () => ({ restartApp: vi.fn<typeof restartApp>() }))

test("on a full phone, the app doesn't restart, the user stays logged in, and no later user finds the typed name", async () => {
  await openStore(() => {})
  const stop = onRestart(() => AppCache.set({ KEY_TYPED_USERNAME: '0925' }))
  AppCache.set({ KEY_Locale: 'ar', MOBILENO: '0925' })
  await flush()
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  await changeDirection(true)
  expect(restartApp).not.toHaveBeenCalled()
  expect(restartMark()).toBeUndefined()
  expect(AppCache.get('KEY_TYPED_USERNAME')).toBe('')
  stop()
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
