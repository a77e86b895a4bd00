import { beforeEach, expect, test, vi } from 'vitest'
import { readPermission, requestPermission } from '@/platform/device/permissions'
import type { PermissionStatus } from '@/platform/device/permissions'
import { AppCache } from '@/store/preferences'
import { confirm } from '../overlays/alerts'
import { ensurePermission, refreshPermissions, turnPermission } from './permissions'

vi.mock(import('@/platform/device/permissions'), () => ({
  readPermission: vi.fn<typeof readPermission>(),
  requestPermission: vi.fn<typeof requestPermission>(),
}))
vi.mock(import('../overlays/alerts'), async (original) => ({ ...(await original()), confirm: vi.fn<typeof confirm>() }))

beforeEach(() => {
  vi.clearAllMocks()
  AppCache.reset()
})

test.each<[now: PermissionStatus, asked: PermissionStatus | undefined, isAllowed: boolean]>([
  ['granted', undefined, true],
  ['denied', 'granted', true],
  ['denied', 'blocked', false],
  ['blocked', 'granted', true],
  ['blocked', 'blocked', false],
])('if a permission is %s, and %s after the user was asked, each caller gets %s', async (now, asked, isAllowed) => {
  vi.mocked(readPermission).mockResolvedValue(now)
  if (asked) vi.mocked(requestPermission).mockResolvedValue(asked)
  vi.mocked(confirm).mockResolvedValue(false)
  expect(await Promise.all([ensurePermission('Camera'), ensurePermission('Camera')])).toEqual([isAllowed, isAllowed])
  expect(requestPermission).toHaveBeenCalledTimes(asked ? 2 : 0)
  expect(AppCache.get('Key_Permission')).toEqual({ Camera: isAllowed })
})

test.each(['Camera', 'Notification'])('the switch for "%s" shows changes in the settings, too', async (kind) => {
  vi.mocked(readPermission).mockResolvedValue('granted')
  await turnPermission(kind, true)
  expect(AppCache.get('Key_Permission')).toEqual({ [kind]: true })
  vi.mocked(readPermission).mockResolvedValue('blocked')
  await refreshPermissions()
  expect(AppCache.get('Key_Permission')[kind]).toBe(false)
})
