import { beforeEach, expect, test, vi } from 'vitest'
import { SplashScreenImage } from '@/platform/app/build'
import { keepPicture, keptPicture } from '@/platform/files/pictureFile'
import { AppCache } from '@/store/preferences'
import { bannerPicture } from './bannerPicture'

vi.mock(import('@/platform/files/pictureFile'), () => ({
  keepPicture: vi.fn<typeof keepPicture>(),
  keptPicture: vi.fn<typeof keptPicture>(() => 'kept'),
}))

const HOUR = 60 * 60
const now = () => Math.floor(Date.now() / 1000)

beforeEach(() => vi.mocked(keepPicture).mockReset())

test.each([
  [23, 0, 'kept'],
  [25, 1, 'new'],
])('a picture that is %d hours old is asked for %d times', async (hours, times, expected) => {
  AppCache.set({ KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: now() - hours * HOUR })
  vi.mocked(keepPicture).mockResolvedValue('new')
  expect(await bannerPicture()).toBe(expected)
  expect(keepPicture).toHaveBeenCalledTimes(times)
})

test('without a picture there is its address, and the next start asks again', async () => {
  AppCache.set({ KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: 0 })
  vi.mocked(keepPicture).mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('too slow'))
  for (let time = 0; time < 2; time++) expect(await bannerPicture()).toBe(SplashScreenImage())
  expect(AppCache.get('KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME')).toBe(0)
})
