import { isDevice, isRootedExperimentalAsync } from 'expo-device'
import { Platform } from 'react-native'

/** Why this device is no place for a wallet, if so. */
export async function findDanger() {
  if (Platform.OS !== 'android') return undefined
  if (!isDevice) return 'emulator'
  return (await isRootedExperimentalAsync()) ? 'rooted' : undefined
}
