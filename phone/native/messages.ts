import { constants, events, mute, permissions } from './row.ts'
import type { Device, Rows } from './row.ts'

const done = async () => null

/** The phone's Firebase token. After it is deleted, there is a new one. */
function createToken() {
  let deleted = 0
  return {
    get: async () => `firebase-token${deleted || ''}`,
    remove: async () => void (deleted += 1),
  }
}

/** Text messages and notices. */
export const messages = ({ system, noted, lastNotice }: Device, token = createToken()): Rows => ({
  native: {
    ...(system === 'android' && {
      OtpVerify: { ...events, getHash: async () => ['hash'], getOtp: async () => true },
    }),
    ...(system === 'ios' && {
      NativeRNFBTurboApp: {
        ...events,
        ...mute('eventsNotifyReady', 'eventsAddListener'),
        ...constants({ NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }] }),
      },
      NativeRNFBTurboMessaging: { getToken: token.get, deleteToken: token.remove },
    }),
  },
  expo: {
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: system === 'ios' ? async () => 'apple-token' : token.get,
      unregisterForNotificationsAsync: token.remove,
    },
    NotificationsServerRegistrationModule: { getRegistrationInfoAsync: done },
    ExpoNotificationPermissionsModule: permissions,
    ExpoNotificationsEmitter: {
      getLastNotificationResponse: () => lastNotice.response,
      clearLastNotificationResponse: () => void (lastNotice.response = null),
    },
    ExpoNotificationsHandlerModule: {},
    ExpoNotificationScheduler: { scheduleNotificationAsync: noted('notice') },
    ExpoBadgeModule: { setBadgeCountAsync: done },
    ExpoNotificationChannelManager: { setNotificationChannelAsync: done },
    ExpoNotificationChannelGroupManager: {},
    ExpoNotificationPresenter: { dismissAllNotificationsAsync: noted('dismissNotices') },
    ExpoNotificationCategoriesModule: {},
    ExpoBackgroundNotificationTasksModule: {},
    ExpoTopicSubscriptionModule: {},
  },
})
