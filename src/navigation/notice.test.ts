import { expect, test, vi } from 'vitest'
import { AppCache } from '@/store/preferences'
import { openRoute } from './navigator'
import { isInAppNotificationShow, showNotice } from './notice'
import { closeOverlay, overlays } from './overlays/overlayStack'

vi.mock(import('./navigator'), async (original) => ({ ...(await original()), openRoute: vi.fn<typeof openRoute>() }))

const now = new Date(2025, 2, 31, 12)
const at = (...[month, day, hour]: [number, number, number]) => new Date(2025, month, day, hour).getTime() / 1000

test.each([
  ['0', 0, true],
  ['0', at(2, 1, 12), false],
  ['0', at(3, 1, 12), true],
  [1, at(2, 31, 12), true],
  ['2', at(2, 30, 12), false],
  ['2', at(2, 30, 11), true],
  ['3', at(2, 25, 12), false],
  ['3', at(2, 24, 11), true],
  ['4', at(2, 1, 12), false],
  ['4', at(1, 28, 11), true],
  ['4', at(3, 1, 12), true],
  ['5', 0, false],
])('a notice of frequency %s, last shown at %i, may be shown: %s', (code, lastShown, expected) => {
  AppCache.set({ KEY_LAST_IN_APP_NOTIFICATION_TIME: lastShown })
  expect(isInAppNotificationShow(code, now)).toBe(expected)
})

test.each([
  ['a press on its picture opens its screen', 'opened', [['PassbookScreen']]],
  ['closing it opens nothing', undefined, []],
])('a notice: %s', async (_, result, opened) => {
  vi.mocked(openRoute).mockClear()
  const seen = showNotice({ contentType: 1, redirect: { enabled: true, screenName: 'PassbookScreen' } })
  closeOverlay(overlays.get()[0]!.id, result)
  await seen
  expect(vi.mocked(openRoute).mock.calls).toEqual(opened)
})
