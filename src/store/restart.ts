import { isRecord } from '@/core/values/objects'
import { turnLayout } from '@/platform/screen/direction'
import { restartApp } from '@/platform/app/restart'
import { flush } from './persistence'
import { AppCache } from './preferences'
import { isInside, sessionTimeout } from './session'

const keepers = new Set<() => void>()

/** Before a restart, `keep` stores what an open page would lose. Returns the function that ends this. */
export function onRestart(keep: () => void) {
  keepers.add(keep)
  return () => void keepers.delete(keep)
}

/**
 * Sets the writing direction, and restarts the app. A logged-in user stays logged in, and is on the home screen after it. The
 * settings are stored first.
 */
export async function changeDirection(rightToLeft: boolean) {
  AppCache.set({ KEY_IS_APP_RESTARTED: { at: Date.now(), isInside: isInside() } })
  keepers.forEach((keep) => keep())
  // On a full phone, the restarted app would still have the old language, and the user would be logged out.
  if (!(await flush())) return AppCache.set({ KEY_IS_APP_RESTARTED: null, KEY_TYPED_USERNAME: '' })
  turnLayout(rightToLeft)
  return restartApp()
}

/** The mark that `changeDirection` has set for this start; `undefined` if the session has run out since. */
export function restartMark() {
  const mark = AppCache.get('KEY_IS_APP_RESTARTED')
  if (!isRecord(mark)) return undefined
  const isRecent = () => {
    const age = Date.now() - Number(mark.at)
    return age >= 0 && age < sessionTimeout()
  }
  // A function, because the session may run out while the start waits for an answer.
  return isRecent() ? { isFromInside: () => mark.isInside === true && isRecent() } : undefined
}

/** Removes the mark, so that it counts for one start only, even if that start fails. */
export async function takeRestartMark() {
  const mark = restartMark()
  if (AppCache.get('KEY_IS_APP_RESTARTED') === null) return mark
  AppCache.set({ KEY_IS_APP_RESTARTED: null })
  await flush()
  return mark
}
