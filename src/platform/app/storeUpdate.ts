import { requireOptionalNativeModule } from 'expo'
import { checkForUpdate } from 'expo-in-app-updates'
import { storeUrl } from './build'

export type FindStoreUpdate = () => Promise<string | undefined>

/** Where a newer app waits in the app store; nothing, if this is the newest. */
export const findStoreUpdate: FindStoreUpdate = async () => {
  // Expo Go lacks the native part, without which the package throws as it loads. That is at its first use.
  if (!requireOptionalNativeModule('ExpoInAppUpdates')) return undefined
  return (await checkForUpdate()).updateAvailable ? storeUrl : undefined
}
