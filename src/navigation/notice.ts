import dayjs from 'dayjs'
import { asText } from '@/core/values/convert'
import type { ConfiguredText } from '@/core/values/convert'
import { AppCache } from '@/store/preferences'
import { openRoute } from './navigator'
import type { InAppNotice } from './overlays/overlayKinds'
import { openOverlay } from './overlays/overlayStack'

export const isTextNotice = ({ contentType }: InAppNotice) => Number(contentType ?? 0) === 0

/**
 * Whether the bank's notice may be shown again: "0" once ever, "1" always, "2" once a day, "3" a week, "4" a month. After
 * the phone's clock was set back, the last time may lie in the future: it counts as never.
 */
export function isInAppNotificationShow(frequency: ConfiguredText, now = new Date()): boolean {
  const last = dayjs.unix(AppCache.get('KEY_LAST_IN_APP_NOTIFICATION_TIME'))
  const lastShown = last.isAfter(now) ? dayjs.unix(0) : last
  switch (asText(frequency)) {
    case '0':
      return lastShown.unix() === 0
    case '1':
      return true
    case '2':
      return lastShown.isBefore(dayjs(now).subtract(24, 'hours'))
    case '3':
      return lastShown.isBefore(dayjs(now).subtract(1, 'week'))
    case '4':
      return lastShown.isBefore(dayjs(now).subtract(1, 'month'))
    default:
      return false
  }
}

/** Shows a notice of the bank until the user closes it. Its picture may open a screen. */
export async function showNotice(notice: InAppNotice) {
  AppCache.set({ KEY_LAST_IN_APP_NOTIFICATION_TIME: Math.floor(Date.now() / 1000), KEY_IS_INAPP_SHOWN: true })
  if ((await openOverlay('notice', notice)?.gone) === 'opened') openRoute(notice.redirect?.screenName)
}
