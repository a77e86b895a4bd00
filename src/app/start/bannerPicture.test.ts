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
])('an advertisement that is %d hours old is downloaded %d times', async (hours, times, expected) => {
  AppCache.set({ KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: now() - hours * HOUR })
  vi.mocked(keepPicture).mockResolvedValue('new')
  expect(await bannerPicture()).toBe(expected)
  expect(keepPicture).toHaveBeenCalledTimes(times)
})

test('if the download fails, the app uses the address of the picture, and the next start tries again', async () => {
  AppCache.set({ KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: 0 })
  vi.mocked(keepPicture).mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('too slow'))
  for (let time = 0; time < 2; time++) expect(await bannerPicture()).toBe(SplashScreenImage())
  expect(AppCache.get('KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME')).toBe(0)
})
