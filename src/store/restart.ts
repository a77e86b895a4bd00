import { isRecord } from '@/core/values/objects'
import { turnLayout } from '@/platform/screen/direction'
import { restartApp } from '@/platform/app/restart'
import { flush } from './persistence'
import { AppCache } from './preferences'
import { isInside, sessionTimeout } from './session'

/**
 * Turns the layout, which takes a restart. Whoever was inside stands on the home screen again after it. All that the
 * restarted app must know is stored first.
 */
export async function changeDirection(rightToLeft: boolean) {
  AppCache.set({ KEY_IS_APP_RESTARTED: { at: Date.now(), isInside: isInside() } })
  // On a full phone the restarted app would speak the old language, and turn back to the login each time.
  if (!(await flush())) return AppCache.set({ KEY_IS_APP_RESTARTED: null })
  turnLayout(rightToLeft)
  return restartApp()
}

/** What `changeDirection` left for this start: nothing, if the app was closed in between and opened later. */
export function restartMark() {
  const mark = AppCache.get('KEY_IS_APP_RESTARTED')
  if (!isRecord(mark)) return undefined
  const isRecent = () => {
    const age = Date.now() - Number(mark.at)
    return age >= 0 && age < sessionTimeout()
  }
  // A function, because a start may wait for an answer until the session has run out.
  return isRecent() ? { isFromInside: () => mark.isInside === true && isRecent() } : undefined
}

/** The mark counts for one start, also if that start ends early. */
export async function takeRestartMark() {
  const mark = restartMark()
  if (AppCache.get('KEY_IS_APP_RESTARTED') === null) return mark
  AppCache.set({ KEY_IS_APP_RESTARTED: null })
  await flush()
  return mark
}
