import { checkForUpdate } from 'expo-in-app-updates'
import { storeUrl } from './build'

export type FindStoreUpdate = () => Promise<string | undefined>

/** Where a newer app waits in the app store; nothing, if this is the newest. */
export const findStoreUpdate: FindStoreUpdate = async () =>
  (await checkForUpdate()).updateAvailable ? storeUrl : undefined
