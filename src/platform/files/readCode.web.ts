import { createPictureReader } from './codeDecoder'
import type * as phone from './readCode'

export const readCode: typeof phone.readCode = async (address) => {
  const file = await (await fetch(address)).blob()
  const picture = await createImageBitmap(file).catch(() => undefined)
  return picture ? createPictureReader(3000)(picture, picture.width, picture.height) : ''
}
