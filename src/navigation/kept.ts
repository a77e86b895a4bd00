import { isRecord } from '@/core/values/objects'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openRoute } from './navigator'
import { followMessage } from './push'

/** Opens the notification, or else the link, that came before the login. The home screen calls this once it stands. */
export function openKept() {
  if (!isInside()) return
  const message = AppCache.get('KEY_REDIRECT_TO_NOTIFICATION')
  const link = AppCache.get('KEY_REDIRECT_FROM_LINK')
  if (isRecord(message)) {
    AppCache.set({ KEY_REDIRECT_TO_NOTIFICATION: null })
    followMessage(message)
  } else if (isRecord(link)) {
    AppCache.set({ KEY_REDIRECT_FROM_LINK: null })
    openRoute(String(link.screenName), isRecord(link.params) ? link.params : {})
  }
}
