import { DeviceType, deviceType } from 'expo-device'
import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation'
import { Platform } from 'react-native'

let mayTurn = false

/** Sets whether the screen turns with a tablet. Nothing changes on phones and in browsers. */
export async function allowTurning(wanted: boolean) {
  if (Platform.OS === 'web' || deviceType !== DeviceType.TABLET || mayTurn === wanted) return
  mayTurn = wanted
  await (wanted ? unlockAsync() : lockAsync(OrientationLock.PORTRAIT_UP))
}
