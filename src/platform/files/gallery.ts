import { launchImageLibraryAsync } from 'expo-image-picker'
import { guardPresses } from '../screen/pressGuard'

/** Lets the user choose a picture, and gives its address, if any. */
export async function pickPicture() {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 })
  guardPresses()
  return assets?.[0]?.uri
}
