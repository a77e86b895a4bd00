import type * as phone from './pictureFile'
import { withTimeLimit } from '../app/timeLimit'

/** A browser keeps what it has loaded by itself, and for as long as the server says. */
export const keptPicture: typeof phone.keptPicture = () => undefined

export const keepPicture: phone.KeepPicture = async (address, _name, { timeLimit, atLeast }) => {
  const picture = await withTimeLimit(timeLimit, async (signal) => (await fetch(address, { signal })).blob())
  return picture.size < atLeast ? undefined : URL.createObjectURL(picture)
}
