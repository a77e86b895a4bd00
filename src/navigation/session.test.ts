import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { getUserToken, setUserToken } from '@/store/userToken'
import { showAlert } from './overlays/alerts'
import { closeOverlay, overlays } from './overlays/overlayStack'
import { expireSession } from './session'

test('the end of a session is told once, in place of what is open, and leaves no token', async () => {
  AppCache.set({ KEY_IsLogin: true })
  setUserToken('Bearer 1')
  void showAlert({ description: 'Something else' })

  const ends = [expireSession(), expireSession({ description: 'Invalid token' })]
  expect(AppCache.get('KEY_IsLogin')).toBe(false)
  expect(overlays.get()).toHaveLength(1)
  closeOverlay(overlays.get()[0]!.id, 'positive')
  await Promise.all(ends)
  expect(getUserToken()).toBe('')

  void expireSession()
  expect(overlays.get()).toHaveLength(1)
})
