import { launchImageLibraryAsync } from 'expo-image-picker'

/** Has the user choose one of their pictures, and gives its address; nothing if they chose none. */
export async function pickPicture() {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 })
  return assets?.[0]?.uri
}
