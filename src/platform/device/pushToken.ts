import { getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications'

/** The address under which Firebase, the bank's push service, knows this phone. Android gives it by itself. */
export const readPushToken = async (): Promise<string> => (await getDevicePushTokenAsync()).data

/** Nothing reaches the phone under its address any more. Whoever asks for one gets another. */
export const deletePushToken = (): Promise<void> => unregisterForNotificationsAsync()
