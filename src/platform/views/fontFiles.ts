import { Figtree_400Regular } from '@expo-google-fonts/figtree/400Regular'
import { Figtree_600SemiBold } from '@expo-google-fonts/figtree/600SemiBold'
import { Figtree_700Bold } from '@expo-google-fonts/figtree/700Bold'
import { NotoSansMyanmar_400Regular } from '@expo-google-fonts/noto-sans-myanmar/400Regular'
import { NotoSansMyanmar_600SemiBold } from '@expo-google-fonts/noto-sans-myanmar/600SemiBold'
import { NotoSansMyanmar_700Bold } from '@expo-google-fonts/noto-sans-myanmar/700Bold'
import { readAsset } from '../files/readAsset'

/** The packaged fonts under the names that `getFonts` gives. */
export const fontFiles: Readonly<Record<string, number>> = {
  'Figtree-Regular': Figtree_400Regular,
  'Figtree-SemiBold': Figtree_600SemiBold,
  'Figtree-Bold': Figtree_700Bold,
  'NotoSansMyanmar-Regular': NotoSansMyanmar_400Regular,
  'NotoSansMyanmar-SemiBold': NotoSansMyanmar_600SemiBold,
  'NotoSansMyanmar-Bold': NotoSansMyanmar_700Bold,
}

/** A packaged TrueType font in Base64; nothing for any other name. */
export async function readFont(name: string) {
  const file = Object.hasOwn(fontFiles, name) && fontFiles[name]
  if (!file) return undefined
  return readAsset(file)
}
