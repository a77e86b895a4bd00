import { deleteToken, getMessaging, getToken } from '@react-native-firebase/messaging'
import { TurboModuleRegistry } from 'react-native'
import type * as android from './pushToken'

/**
 * Apple's own token says nothing to Firebase. A build without the account file has no Firebase, nor has Expo Go. There
 * its package must not even be loaded, which happens when it is first used.
 */
const hasFirebase = () => Boolean(TurboModuleRegistry.get('NativeRNFBTurboMessaging'))

export const readPushToken: typeof android.readPushToken = async () => (hasFirebase() ? getToken(getMessaging()) : '')

export const deletePushToken: typeof android.deletePushToken = async () => {
  if (hasFirebase()) await deleteToken(getMessaging())
}
