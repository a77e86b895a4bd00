import { launchImageLibraryAsync } from 'expo-image-picker'
import { guardPresses } from '../screen/pressGuard'

/** Has the user choose one of their pictures, and gives its address; nothing if they chose none. */
export async function pickPicture() {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 })
  guardPresses()
  return assets?.[0]?.uri
}
