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

/** How long the login waits for the advertisement, in milliseconds. */
const PICTURE_TIME = 1000

/** Starts the app, shows the advertisement if it is due, and gives the first route. A failed start begins again. */
async function findRoute(run: Start): Promise<FirstRoute> {
  const { whileActive, ask } = run
  // Loads while the start sends its own requests.
  const picture = isBannerDue() ? bannerPicture() : undefined
  try {
    const route = await start(run)
    if (picture && route.name === 'LoginScreen') {
      // Browsers load the login screen with this script.
      fetchInside()
      prefetch('GET_LOGIN_CONFIGURATION', loginPage())
      // A picture that comes too late is kept for the next start.
      await whileActive(showBanner((await whileActive(within(PICTURE_TIME, picture))) ?? SplashScreenImage()))
    }
    return route
  } catch (error) {
    logger('The start has failed', String(error))
    await ask({ dialogType: DialogTypes.Failure, description: text('error.message.serverError2') })
    return leaveSplash()
  }
}

/** The app's first start, which sends its requests before the splash screen is drawn. */
let early: ReturnType<typeof launch> | undefined

function launch() {
  const run = createStart()
  return { route: findRoute(run), end: run.end }
}

export function beginEarly() {
  early = launch()
}

/** Gives the start that is running already, or a new one. The splash screen ends it when it closes. */
export function begin() {
  const current = early ?? launch()
  early = undefined
  return current
}
