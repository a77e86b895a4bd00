import { File, Paths } from 'expo-file-system'
import { withTimeLimit } from '../app/timeLimit'

/** `timeLimit` is in milliseconds. A file with fewer than `minBytes` isn't a picture. */
type Limits = Readonly<{ timeLimit: number; minBytes: number }>
export type KeepPicture = (address: string, name: string, limits: Limits) => Promise<string | undefined>

const fileOf = (name: string) => new File(Paths.cache, name)

/** The address of a picture that was saved earlier. */
export const keptPicture = (name: string) => (fileOf(name).exists ? fileOf(name).uri : undefined)

/** Downloads a picture, replaces the older one with it, and gives its address. */
export const keepPicture: KeepPicture = async (address, name, { timeLimit, minBytes }) => {
  const file = await withTimeLimit(timeLimit, (signal) =>
    File.downloadFileAsync(address, fileOf(name), { idempotent: true, signal }),
  )
  if (file.size >= minBytes) return file.uri
  file.delete()
  return undefined
}
