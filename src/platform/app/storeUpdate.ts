import { requireOptionalNativeModule } from 'expo'
import { checkForUpdate } from 'expo-in-app-updates'
import { storeUrl } from './build'

export type FindStoreUpdate = () => Promise<string | undefined>

/** The address of a newer version in the app store, if there is one. */
export const findStoreUpdate: FindStoreUpdate = async () => {
  // Expo Go lacks the native part. Without it, the package would throw at its first use.
  if (!requireOptionalNativeModule('ExpoInAppUpdates')) return undefined
  return (await checkForUpdate()).updateAvailable ? storeUrl : undefined
}
