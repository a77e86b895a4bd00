import { constants, events, mute, permissions } from './row.ts'
import type { Device, Rows } from './row.ts'

const done = async () => null

/** What comes from outside while nobody asks: text messages and notices. */
export const messages = ({ system, noted, lastNotice }: Device): Rows => ({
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
      NativeRNFBTurboMessaging: { getToken: async () => 'firebase-token' },
    }),
  },
  expo: {
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: async () => (system === 'ios' ? 'apple-token' : 'firebase-token'),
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
    ExpoNotificationPresenter: {},
    ExpoNotificationCategoriesModule: {},
    ExpoBackgroundNotificationTasksModule: {},
    ExpoTopicSubscriptionModule: {},
  },
})
