import { logger } from '@/core/log/logger'
import { forCustomer, SplashScreenImage } from '@/platform/app/build'
import { keepPicture, keptPicture } from '@/platform/files/pictureFile'
import { AppCache } from '@/store/preferences'

const NAME = 'SPLASHSCREEN.png'
/** In seconds. */
const DAY = 24 * 60 * 60
const limits = { timeLimit: 10_000, minBytes: 1000 }

/** Customers see the advertisement before each login except the first. */
export const isBannerDue = () => forCustomer(AppCache.get('KEY_IS_AD_BANNER_SHOW'), false)

/** The advertisement, downloaded once a day. If that fails, this gives the web address, which may still load. */
export async function bannerPicture() {
  const now = Math.floor(Date.now() / 1000)
  const age = now - AppCache.get('KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME')
  try {
    const kept = age <= DAY ? keptPicture(NAME) : undefined
    if (kept) return kept
    const picture = await keepPicture(SplashScreenImage(), NAME, limits)
    if (picture) AppCache.set({ KEY_LAST_SPLASHSCREEN_DOWNLOADED_TIME: now })
    return picture ?? SplashScreenImage()
  } catch (error) {
    logger('There is no advertisement', String(error))
    return SplashScreenImage()
  }
}
