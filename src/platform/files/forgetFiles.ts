import { requireOptionalNativeModule } from 'expo'
import { Directory, Paths } from 'expo-file-system'

/** Holds the files that other apps get. Those may read them late, so they aren't deleted at once. */
export const OUTBOX = 'Outbox'

/** The others hold only what the packages for camera, contacts, gallery, scaling and printing have left there. */
const FOLDERS = [OUTBOX, 'Camera', 'Contacts', 'ImagePicker', 'ImageManipulator', 'Print']

/** Only Android keeps photos that the user has taken for a web page. */
type Pages = { forgetPhotos?: () => Promise<void> }

/** Deletes every picture that came into the app or into its web pages, and every file that was shared or printed. */
export async function forgetFiles() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name)
    if (folder.exists) folder.delete()
  }
  await requireOptionalNativeModule<Pages>('WebPages')?.forgetPhotos?.()
}
