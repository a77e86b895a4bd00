import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Of the longer side, in pixels: enough to read every word on a card. */
const LONGEST = 1334

/**
 * Saves any picture as an upright JPEG in a new file, and gives its address. Smaller pictures keep their size. Throws
 * if the file isn't a picture.
 */
export async function scalePicture(address: string) {
  const work = ImageManipulator.manipulate(address, { maxWidth: LONGEST, maxHeight: LONGEST })
  try {
    const picture = await work.renderAsync()
    const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.7 })
    picture.release()
    return uri
  } finally {
    // Otherwise, a large photo would stay in memory until the next garbage collection.
    work.release()
  }
}
