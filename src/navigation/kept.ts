import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { forgetStartingLink } from '@/platform/app/links'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openTarget } from './links'
import { isWaiting } from './outside'
import { openMessage } from './push'

/** Opens the notification that arrived before the login, and then the link. The home screen calls this when it opens. */
export async function openKept() {
  if (!isInside()) return
  forgetStartingLink()
  const message = AppCache.get('KEY_REDIRECT_TO_NOTIFICATION')
  const link = AppCache.get('KEY_REDIRECT_FROM_LINK')
  const isOwn = isRecord(link) && [undefined, AppCache.get('LOGINUSERNAME')].includes(readText(link.user))
  // Those that already wait in this login open by themselves.
  await Promise.all([
    isRecord(message) && !isWaiting(message) && openMessage(message, true),
    isOwn &&
      !isWaiting(link) &&
      openTarget({ screenName: String(link.screenName), params: isRecord(link.params) ? link.params : {} }),
  ])
}
