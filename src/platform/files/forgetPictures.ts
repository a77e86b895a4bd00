import { Directory, Paths } from 'expo-file-system'

/** Where the packages for camera, gallery and scaling leave what has passed them, and nobody else anything. */
const FOLDERS = ['Camera', 'ImagePicker', 'ImageManipulator']

/** Deletes every picture that came into the app. */
export async function forgetPictures() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name)
    if (folder.exists) folder.delete()
  }
}
