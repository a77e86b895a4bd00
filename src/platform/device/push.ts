import * as Notifications from 'expo-notifications'
import { Platform } from 'react-native'
import { logger } from '@/core/log/logger'
import { isPushed, messageOf } from '@/core/records/pushMessage'
import type { PushMessage } from '@/core/records/pushMessage'
import { BuildOptions } from '../app/build'
import { copyText } from '../files/clipboard'
import { within } from '../app/timeLimit'
import { deletePushToken, readPushToken } from './pushToken'

type Handlers = Readonly<{
  /** It came while the app is in front. */
  received: (message: PushMessage) => void
  /** The user opened its notice, which may have started the app. */
  opened: (message: PushMessage) => void
}>
export type OnPush = (handlers: Handlers) => () => void

const CHANNEL = 'general_notifications_channelId'

/** The last user's address is being deleted. The next one must not get it. */
let deletion = Promise.resolve()

/** Address of this phone for push messages; "" if it has none. */
export async function getPushToken(): Promise<string> {
  try {
    const token = (await within(5000, deletion.then(readPushToken))) ?? ''
    if (BuildOptions.copyFCMToken) await copyText(token)
    return token
  } catch (error) {
    logger('There is no push token', String(error))
    return ''
  }
}

/** What the bank pushes to the last user doesn't reach the next one. */
export function forgetPushToken() {
  deletion = deletePushToken().catch((error: unknown) => logger('The push token stays', String(error)))
}

/** Takes all notices of the app off the phone. */
export async function dismissNotices() {
  await Notifications.dismissAllNotificationsAsync()
}

/** Android sorts notices into channels, which the user can silence one by one. */
export async function openChannel() {
  if (Platform.OS !== 'android') return
  await Notifications.setNotificationChannelAsync(CHANNEL, {
    name: 'General Notifications',
    description: 'A channel to categorise your notifications',
    importance: Notifications.AndroidImportance.HIGH,
    sound: null,
    enableVibrate: true,
  })
}

export const onPush: OnPush = ({ received, opened }) => {
  // What is pushed while the app is in front is shown by the app itself, if at all.
  Notifications.setNotificationHandler({
    handleNotification: async ({ request }) => {
      const isOwn = !isPushed(request)
      return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: false, shouldSetBadge: false }
    },
  })
  /** The phone remembers the notice that was opened last, and would give it to the next window, and the next user. */
  const take = ({ notification }: Notifications.NotificationResponse) => {
    Notifications.clearLastNotificationResponse()
    opened(messageOf(notification.request))
  }
  const subscriptions = [
    Notifications.addNotificationReceivedListener(({ request }) => isPushed(request) && received(messageOf(request))),
    Notifications.addNotificationResponseReceivedListener(take),
  ]
  const first = Notifications.getLastNotificationResponse()
  if (first) take(first)
  return () => subscriptions.forEach((subscription) => subscription.remove())
}

/** Shows a notice of the app's own. `options` win over all settings, but not over the message that it carries. */
export async function showPushNotification(message: PushMessage, options: Readonly<Record<string, unknown>>) {
  const { title, body } = message.notification ?? {}
  await Notifications.scheduleNotificationAsync({
    content: { title, body, priority: 'max', autoDismiss: true, ...options, data: { ...message } },
    trigger: Platform.OS === 'android' ? { channelId: CHANNEL } : null,
  })
}

/** The number on the app's icon; Android has none. */
export async function clearBadge() {
  if (Platform.OS === 'ios') await Notifications.setBadgeCountAsync(0)
}
