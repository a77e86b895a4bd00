import { deleteToken, getMessaging, getToken } from '@react-native-firebase/messaging'
import { TurboModuleRegistry } from 'react-native'
import type * as android from './pushToken'

/**
 * Firebase needs a token of its own instead of Apple's. Expo Go, and builds without the account file, have no Firebase.
 * There, the package must not be used at all, since it is loaded at its first use, and that fails.
 */
const hasFirebase = () => Boolean(TurboModuleRegistry.get('NativeRNFBTurboMessaging'))

export const readPushToken: typeof android.readPushToken = async () => (hasFirebase() ? getToken(getMessaging()) : '')

export const deletePushToken: typeof android.deletePushToken = async () => {
  if (hasFirebase()) await deleteToken(getMessaging())
}
