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

/** From the first drawing to the first screen that the user can do something on. */
export async function start(run: Start): Promise<FirstRoute> {
  const { still } = run
  // Until the first screen stands, nobody is inside: links and notifications wait.
  AppCache.set({ KEY_IsLogin: false })
  const mark = await still(takeRestartMark())
  await refuseUnsafeDevice(run)
  await still(prepareStorage())
  void keepServerTime()
  const push = setUpPush()

  await connection(run)
  const scriptUpdate = findScriptUpdate()
  const settings = siteSettings()
  await still(Promise.all([settings, loadLanguages(run, mark !== undefined, settings), loadTheme(), push]))

  if (!mark?.isFromInside()) await offerStoreUpdate(run)
  await offerScriptUpdate(run, await still(scriptUpdate))
  const fromInside = mark?.isFromInside() ?? false
  await still(resumeSession(fromInside))
  ActivitySocket.setGlobalSocket()
  return firstRoute({
    firstRun: AppCache.get('KEY_PREF_FIRST_TIME'),
    fromInside,
    skipLogin: BuildOptions.skipLogin,
  })
}
