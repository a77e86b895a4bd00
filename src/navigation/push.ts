import { Platform } from 'react-native'
import { Configuration } from '@/core/constants'
import { readPushMessage } from '@/core/records/pushMessage'
import type { PushMessage } from '@/core/records/pushMessage'
import { quietly } from '@/core/log/quietly'
import { isEmpty } from '@/core/values/validators'
import { parseJson } from '@/core/values/json'
import { isRecord } from '@/core/values/objects'
import { themeColors } from '@/core/theme/themeColors'
import { flavour } from '@/platform/app/build'
import { onPush, showPushNotification } from '@/platform/device/push'
import { viewFile } from '@/platform/files/viewFile'
import { AppCache } from '@/store/preferences'
import { openByMessage } from './navigator'
import { openInTurn } from './outside'

/** The screen's name in messages by which a shop asks for money. They open at once, even if the user hasn't tapped them. */
const REQUEST_FOR_MONEY = 'PushPaymentScreen'

/** The parameters are a JSON text. */
function readParams({ data }: PushMessage) {
  try {
    const params = parseJson(data?.screenParams ?? '')
    return isRecord(params) ? params : undefined
  } catch {
    return undefined
  }
}

/** Opens the screen that a message is about. After a login that is the list which marks the notifications as read. */
function followMessage(message: PushMessage, isKept: boolean) {
  const screenName = message.data?.screenName
  if (isEmpty(screenName)) {
    const list = isKept ? 'PassbookScreen' : 'NotificationScreen'
    return openByMessage(list, { page_id: Configuration.passbook.Notification })
  }
  const params = readParams(message)
  if (!params) return
  if (screenName === REQUEST_FOR_MONEY) openByMessage('ServiceScreenV2', { notificationData: params })
  else openByMessage(screenName, params)
}

/** `isKept` is for a message that has waited for the login. */
export const openMessage = (message: PushMessage, isKept = false) =>
  openInTurn({
    setting: 'KEY_REDIRECT_TO_NOTIFICATION',
    content: message,
    isTapped: message.data?.screenName !== REQUEST_FOR_MONEY,
    open: () => followMessage(message, isKept),
  })

/** Called when the user opens a notification, of a saved file or a push message. Repeating the last one does nothing. */
export async function openFile(message: PushMessage) {
  const { notification, messageId } = message
  if (!notification) return
  const file = notification.data?.openfile ? notification.data : undefined
  const id = file?.location ?? messageId
  if (id === AppCache.get('KEY_LastNotificationID')) return
  AppCache.set({ KEY_LastNotificationID: id })
  if (file) return viewFile(file.location, file.fileContentType)
  await openMessage(message)
}

const open = (given: unknown) => quietly('The notice can not be opened', openFile(readPushMessage(given) ?? {}))

/** Shows a notification on the phone, if the message has a title and a text. */
export async function sendNotification(message: PushMessage) {
  const { title, body } = message.notification ?? {}
  if (isEmpty(title) || isEmpty(body)) return
  const options = readParams(message)?.notificationParams
  const { get } = AppCache
  const { accent } = themeColors(get('KEY_Theme'), get('KEY_ThemeType'), get('KEY_THEME_JSON'), flavour)
  await showPushNotification(message, { color: accent, ...(isRecord(options) && options) })
}

/** A payment request opens at once. Other messages wait until the user opens their notification. */
export const watchPush = () =>
  onPush({
    received(given) {
      const message = readPushMessage(given) ?? {}
      if (message.data?.screenName === REQUEST_FOR_MONEY) open(message)
      if (Platform.OS === 'android') quietly('There is no notice', sendNotification(message))
    },
    opened: open,
  })
