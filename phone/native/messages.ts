import { constants, events, mute, permissions } from './row.ts'
import type { Device, Rows } from './row.ts'

const done = async () => null

/** By which Firebase knows the phone. Once it is deleted, there is another one. */
function createAddress() {
  let deleted = 0
  return {
    get: async () => `firebase-token${deleted || ''}`,
    remove: async () => void (deleted += 1),
  }
}

/** What comes from outside while nobody asks: text messages and notices. */
export const messages = ({ system, noted, lastNotice }: Device, address = createAddress()): Rows => ({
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
      NativeRNFBTurboMessaging: { getToken: address.get, deleteToken: address.remove },
    }),
  },
  expo: {
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: system === 'ios' ? async () => 'apple-token' : address.get,
      unregisterForNotificationsAsync: address.remove,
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
