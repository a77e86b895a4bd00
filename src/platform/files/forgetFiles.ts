import { requireOptionalNativeModule } from 'expo'
import { Directory, Paths } from 'expo-file-system'

/** Whatever another app gets from this one lies here: it may be read late. */
export const OUTBOX = 'Outbox'

/** Beside it, where the packages for camera, gallery, scaling and printing leave what has passed them, and nobody else anything. */
const FOLDERS = [OUTBOX, 'Camera', 'ImagePicker', 'ImageManipulator', 'Print']

/** Only Android keeps photos that were taken for a web page. */
type Pages = { forgetPhotos?: () => Promise<void> }

/** Deletes every picture that came into the app or into its web pages, and every file that was shared or printed. */
export async function forgetFiles() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name)
    if (folder.exists) folder.delete()
  }
  await requireOptionalNativeModule<Pages>('WebPages')?.forgetPhotos?.()
}
