import { isRecord } from '@/core/values/objects'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openTarget } from './links'
import { isAnyWaiting } from './outside'
import { openMessage } from './push'

/** Opens the notification, or else the link, that came before the login. The home screen calls this once it stands. */
export async function openKept() {
  // What waits in this login comes by itself.
  if (!isInside() || isAnyWaiting()) return
  const message = AppCache.get('KEY_REDIRECT_TO_NOTIFICATION')
  const link = AppCache.get('KEY_REDIRECT_FROM_LINK')
  if (isRecord(message)) await openMessage(message)
  else if (isRecord(link)) {
    await openTarget({ screenName: String(link.screenName), params: isRecord(link.params) ? link.params : {} })
  }
}
