import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { formHost } from './formHost'

test.each([true, false])('a page that ends the login also clears a waiting link, and the user: %s', (forgets) => {
  AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '0925', KEY_REDIRECT_FROM_LINK: { screenName: 'KitScreen' } })
  formHost.leaveLogin?.(forgets)
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toBeNull()
  expect(AppCache.get('LOGINUSERNAME')).toBe(forgets ? '' : '0925')
})
