import { getDevicePushTokenAsync } from 'expo-notifications'

/** The address under which Firebase, the bank's push service, knows this phone. Android gives it by itself. */
export const readPushToken = async (): Promise<string> => (await getDevicePushTokenAsync()).data
