import type { PushMessage } from '@/core/records/pushMessage'
import type * as phone from './push'

export const getPushToken: typeof phone.getPushToken = async () => ''
export const forgetPushToken: typeof phone.forgetPushToken = () => {}
export const dismissNotices: typeof phone.dismissNotices = async () => {}
export const openChannel: typeof phone.openChannel = async () => {}
export const showPushNotification: typeof phone.showPushNotification = async () => {}
export const clearBadge: typeof phone.clearBadge = async () => {}

/** A window event named "push" has a message. Browsers show no notification for it, so it counts as opened at once. */
export const onPush: phone.OnPush = ({ opened }) => {
  const listener = (event: Event) => opened((event as CustomEvent<PushMessage>).detail)
  addEventListener('push', listener)
  return () => removeEventListener('push', listener)
}
