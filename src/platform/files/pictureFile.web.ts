import type * as phone from './pictureFile'
import { withTimeLimit } from '../app/timeLimit'

/** Browsers cache pictures by themselves, as long as the server allows. */
export const keptPicture: typeof phone.keptPicture = () => undefined

export const keepPicture: phone.KeepPicture = async (address, _name, { timeLimit, minBytes }) => {
  const picture = await withTimeLimit(timeLimit, async (signal) => (await fetch(address, { signal })).blob())
  return picture.size < minBytes ? undefined : URL.createObjectURL(picture)
}
