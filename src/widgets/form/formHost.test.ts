// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { AppCache } from '@/store/preferences'
import { changeDirection } from '@/store/restart'
import { formHost } from './formHost'

vi.mock(import('@/store/restart'), async (load) => ({
  ...(await load()),
  changeDirection: vi.fn<typeof changeDirection>(),
}))

test.each([true, false])('a page that ends the login also clears a waiting link, and the user: %s', (forgets) => {
  AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '0925', KEY_REDIRECT_FROM_LINK: { screenName: 'KitScreen' } })
  formHost.leaveLogin?.(forgets)
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toBeNull()
  expect(AppCache.get('LOGINUSERNAME')).toBe(forgets ? '' : '0925')
})

test('a choice that opens a page in another language leads to that page, not to a restart', () => {
  formHost.changeLanguage('mm', false)
  expect(AppCache.get('KEY_Locale')).toBe('mm')
  expect(changeDirection).not.toHaveBeenCalled()
})
