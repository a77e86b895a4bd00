import { isDevice, isRootedExperimentalAsync } from 'expo-device'
import { Platform } from 'react-native'

/** Why this device isn't safe for a wallet; nothing if it is safe. */
export async function findDanger() {
  if (Platform.OS !== 'android') return undefined
  if (!isDevice) return 'emulator'
  return (await isRootedExperimentalAsync()) ? 'rooted' : undefined
}
