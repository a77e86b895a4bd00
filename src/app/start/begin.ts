import { logger } from '@/core/log/logger'
import { text } from '@/localisation/strings'
import { showBanner } from '@/navigation/overlays/banner'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { SplashScreenImage } from '@/platform/app/build'
import { within } from '@/platform/app/timeLimit'
import { loginPage } from '@/screens/login/pages'
import { prefetch } from '@/store/prefetch'
import { fetchInside } from '../inside'
import { bannerPicture, isBannerDue } from './bannerPicture'
import { createStart } from './createStart'
import type { Start } from './createStart'
import type { FirstRoute } from './firstRoute'
import { leaveSplash } from './leave'
import { start } from './start'

/** How long, in milliseconds, an advertisement may hold up the login. */
const PATIENCE = 1000

/** Starts, shows the advertisement if it is due, and tells where to go on. A start that fails is tried again. */
async function findWay(run: Start): Promise<FirstRoute> {
  const { still, ask } = run
  // On its way while the start asks for all else.
  const picture = isBannerDue() ? bannerPicture() : undefined
  try {
    const route = await start(run)
    if (picture && route.name === 'LoginScreen') {
      // The login is among the screens that come later.
      fetchInside()
      prefetch('GET_LOGIN_CONFIGURATION', loginPage())
      // Kept for the next start if it comes later.
      await still(showBanner((await still(within(PATIENCE, picture))) ?? SplashScreenImage()))
    }
    return route
  } catch (error) {
    logger('The start has failed', String(error))
    await ask({ dialogType: DialogTypes.Failure, description: text('error.message.serverError2') })
    return leaveSplash()
  }
}

/** The app's first start, which asks the bank while the splash is still being drawn. */
let early: ReturnType<typeof launch> | undefined

function launch() {
  const run = createStart()
  return { way: findWay(run), end: run.end }
}

export function beginEarly() {
  early = launch()
}

/** The start that is under way already, or another one. It ends with the splash that has asked for it. */
export function begin() {
  const begun = early ?? launch()
  early = undefined
  return begun
}
