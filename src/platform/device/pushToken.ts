import { getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications'

/** The token by which Firebase, the bank's push service, knows this phone. On Android, it is the system's own token. */
export const readPushToken = async (): Promise<string> => (await getDevicePushTokenAsync()).data

/** Messages to the old token don't reach the phone any more. The next call of `readPushToken` gives a new one. */
export const deletePushToken = (): Promise<void> => unregisterForNotificationsAsync()
