import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { formHost } from './formHost'

test.each([true, false])(
  'a page that leads out of the login takes what waits with it; the user, too: %s',
  (forgets) => {
    AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '0925', KEY_REDIRECT_FROM_LINK: { screenName: 'KitScreen' } })
    formHost.leaveLogin?.(forgets)
    expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toBeNull()
    expect(AppCache.get('LOGINUSERNAME')).toBe(forgets ? '' : '0925')
  },
)
