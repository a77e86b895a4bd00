import { beforeEach, expect, test, vi } from 'vitest'
import { AppCache } from '@/store/preferences'
import { closeDrawer } from './drawer'
import { navigate, openDrawer, openRoute } from './navigator'
import { onPressDynamicNavigation } from './onPressDynamicNavigation'
import { closeOverlays, overlays } from './overlays/overlayStack'
import { toast } from './overlays/toast'

vi.mock(import('./navigator'), { spy: true })
vi.mock(import('./drawer'), { spy: true })

beforeEach(() => {
  vi.clearAllMocks()
  closeOverlays()
  AppCache.set({ KEY_KYC_LEVEL: 'LKYC' })
})

const label = { locale: { en: 'Send money' } }

test("a menu item opens its screen with its own values, in the user's language", () => {
  const children = [{ title: label }]
  onPressDynamicNavigation({
    name: label,
    screenName: 'SendMoney?page_id=X1',
    page_id: 'P9',
    externalId: 'P2P',
    children,
  })
  expect(vi.mocked(openRoute).mock.calls).toEqual([
    [
      'SendMoney?page_id=X1',
      {
        page_id: 'P9',
        name: 'Send money',
        title: 'Send money',
        subTitle: '',
        externalId: 'P2P',
        dataList: [{ title: 'Send money' }],
      },
    ],
  ])
  expect(closeDrawer).not.toHaveBeenCalled()
})

test('a menu item can open the search or the side menu, and a service closes the side menu', () => {
  const catalogue = [{ title: 'All' }]
  onPressDynamicNavigation({ screen_name: 'SearchScreen', title: label }, catalogue)
  onPressDynamicNavigation({ screen_name: 'DrowerScreen' })
  onPressDynamicNavigation({ screen_name: 'ServiceScreenV2' })
  expect(vi.mocked(navigate).mock.calls[0]).toEqual([
    'SearchScreen',
    { serviceCategoriesData: catalogue, title: label },
  ])
  expect([openDrawer, closeDrawer].map((command) => vi.mocked(command).mock.calls.length)).toEqual([1, 1])
})

test('an item without a screen, or one that is locked for the user, shows a message', () => {
  onPressDynamicNavigation({ title: label })
  expect(toast.get()?.text).toBe('Temporary unavailable')
  expect(overlays.get()).toHaveLength(0)

  onPressDynamicNavigation({ screen_name: 'SendMoney', userKycLevel: 'HKYC' })
  expect(overlays.get()).toMatchObject([{ kind: 'alert', shows: { description: expect.stringContaining('KYC') } }])
  expect(openRoute).not.toHaveBeenCalled()

  AppCache.set({ KEY_KYC_LEVEL: 'HKYC' })
  onPressDynamicNavigation({ screen_name: 'SendMoney', userKycLevel: 'HKYC' })
  expect(openRoute).toHaveBeenCalledOnce()
})
