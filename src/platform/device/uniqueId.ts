import * as Application from 'expo-application'
import { Platform } from 'react-native'

export type ReadUniqueId = () => Promise<string | null>

/** The phone's own id for this app. */
export const readUniqueId: ReadUniqueId = async () =>
  Platform.OS === 'ios' ? Application.getIosIdForVendorAsync() : Application.getAndroidId()
