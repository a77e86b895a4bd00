import { AppCache } from '@/store/preferences'
import { openRoute } from './navigator'
import type { InAppNotice } from './overlays/overlayKinds'
import { openOverlay } from './overlays/overlayStack'

export const isTextNotice = ({ contentType }: InAppNotice) => Number(contentType ?? 0) === 0

/** Shows a notice of the bank until the user closes it. Its picture may open a screen. */
export async function showNotice(notice: InAppNotice) {
  AppCache.set({ KEY_LAST_IN_APP_NOTIFICATION_TIME: Math.floor(Date.now() / 1000), KEY_IS_INAPP_SHOWN: true })
  if ((await openOverlay('notice', notice)?.gone) === 'opened') openRoute(notice.redirect?.screenName)
}
