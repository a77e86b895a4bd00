import { keepServerTime } from '@/network/serverTime'
import { ActivitySocket } from '@/network/socket'
import { BuildOptions } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { takeRestartMark } from '@/store/restart'
import { resumeSession } from '@/store/session'
import { connection } from './connection'
import type { Start } from './createStart'
import { firstRoute } from './firstRoute'
import type { FirstRoute } from './firstRoute'
import { loadLanguages } from './languages'
import { prepareStorage } from './prepareStorage'
import { refuseUnsafeDevice } from './refuseUnsafeDevice'
import { findScriptUpdate, offerScriptUpdate } from './scriptUpdate'
import { setUpPush } from './setUpPush'
import { siteSettings } from './siteSettings'
import { offerStoreUpdate } from './storeUpdate'
import { loadTheme } from './theme'

/** Runs all steps of the start, and gives the first screen that the user can use. */
export async function start(run: Start): Promise<FirstRoute> {
  const { whileActive } = run
  // Links and notifications wait until the first screen is open, since no user is logged in before.
  AppCache.set({ KEY_IsLogin: false })
  const mark = await whileActive(takeRestartMark())
  await refuseUnsafeDevice(run)
  await whileActive(prepareStorage())
  void keepServerTime()
  const push = setUpPush()

  await connection(run)
  const scriptUpdate = findScriptUpdate()
  const settings = siteSettings()
  await whileActive(Promise.all([settings, loadLanguages(run, mark !== undefined, settings), loadTheme(), push]))

  if (!mark?.isFromInside()) await offerStoreUpdate(run)
  await offerScriptUpdate(run, await whileActive(scriptUpdate))
  const fromInside = mark?.isFromInside() ?? false
  await whileActive(resumeSession(fromInside))
  ActivitySocket.setGlobalSocket()
  return firstRoute({
    firstRun: AppCache.get('KEY_PREF_FIRST_TIME'),
    fromInside,
    skipLogin: BuildOptions.skipLogin,
  })
}
