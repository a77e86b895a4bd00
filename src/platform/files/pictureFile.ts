import { File, Paths } from 'expo-file-system'
import { withTimeLimit } from '../app/timeLimit'

/** `timeLimit` is in milliseconds. A picture of fewer bytes than `atLeast` is none. */
type Limits = Readonly<{ timeLimit: number; atLeast: number }>
export type KeepPicture = (address: string, name: string, limits: Limits) => Promise<string | undefined>

const fileOf = (name: string) => new File(Paths.cache, name)

/** Where a picture lies that was kept earlier. */
export const keptPicture = (name: string) => (fileOf(name).exists ? fileOf(name).uri : undefined)

/** Loads a picture, keeps it in place of an older one and tells where. */
export const keepPicture: KeepPicture = async (address, name, { timeLimit, atLeast }) => {
  const file = await withTimeLimit(timeLimit, (signal) =>
    File.downloadFileAsync(address, fileOf(name), { idempotent: true, signal }),
  )
  if (file.size >= atLeast) return file.uri
  file.delete()
  return undefined
}
