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
  /** The message has arrived while the app is in the foreground. */
  received: (message: PushMessage) => void
  /** The user has tapped its notification, which may have started the app. */
  opened: (message: PushMessage) => void
}>
export type OnPush = (handlers: Handlers) => () => void

const CHANNEL = 'general_notifications_channelId'

/** Pending while the last user's token is being deleted, since the next user must not get the same one. */
let deletion = Promise.resolve()

/** The push token of this phone; "" if it has none. */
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

/** Called at the logout, so that the next user doesn't get the last one's messages. */
export function forgetPushToken() {
  deletion = deletePushToken().catch((error: unknown) => logger('The push token stays', String(error)))
}

/** Removes all notifications of the app from the phone. */
export async function dismissNotices() {
  await Notifications.dismissAllNotificationsAsync()
}

/** Android sorts notifications into channels, which the user can mute one by one. */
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
  // While the app is in the foreground, it shows pushed messages itself, if at all.
  Notifications.setNotificationHandler({
    handleNotification: async ({ request }) => {
      const isOwn = !isPushed(request)
      return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: false, shouldSetBadge: false }
    },
  })
  /** The phone keeps the last opened notification. If it weren't cleared, the next user would get it, too. */
  const open = ({ notification }: Notifications.NotificationResponse) => {
    Notifications.clearLastNotificationResponse()
    opened(messageOf(notification.request))
  }
  const subscriptions = [
    Notifications.addNotificationReceivedListener(({ request }) => isPushed(request) && received(messageOf(request))),
    Notifications.addNotificationResponseReceivedListener(open),
  ]
  const first = Notifications.getLastNotificationResponse()
  if (first) open(first)
  return () => subscriptions.forEach((subscription) => subscription.remove())
}

/** Shows a notification of the app itself. `options` replace its settings, but not the message in it. */
export async function showPushNotification(message: PushMessage, options: Readonly<Record<string, unknown>>) {
  const { title, body } = message.notification ?? {}
  await Notifications.scheduleNotificationAsync({
    content: { title, body, priority: 'max', autoDismiss: true, ...options, data: { ...message } },
    trigger: Platform.OS === 'android' ? { channelId: CHANNEL } : null,
  })
}

/** Removes the number on the app's icon. Android has none. */
export async function clearBadge() {
  if (Platform.OS === 'ios') await Notifications.setBadgeCountAsync(0)
}
