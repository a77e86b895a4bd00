import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Of the longer side, in pixels: enough to read every word on a card. */
const LONGEST = 1334

/**
 * Makes an upright JPEG of any picture, in a file of its own, and gives its address. What is smaller keeps its size.
 * Throws if this is no picture.
 */
export async function scalePicture(address: string) {
  const work = ImageManipulator.manipulate(address, { maxWidth: LONGEST, maxHeight: LONGEST })
  try {
    const picture = await work.renderAsync()
    const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.7 })
    picture.release()
    return uri
  } finally {
    // A large photo would else stay in memory until the next clean-up.
    work.release()
  }
}
