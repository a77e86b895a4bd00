import { Asset } from 'expo-asset'
import { readBase64 } from './readBase64'

/** By their `require`, so that a list with an icon in each row copies it once. */
const copies = new Map<number, Asset>()

/** Android keeps packaged pictures without a file. The package takes them for files, and copies only other assets. */
function copyOf(file: number) {
  const { name, type, hash, uri } = Asset.fromModule(file)
  const copy = copies.get(file) ?? new Asset({ name, type, hash, uri })
  copies.set(file, copy)
  return copy
}

/** A packaged file, by its `require`, in Base64. */
export async function readAsset(file: number) {
  const { localUri, uri } = await copyOf(file).downloadAsync()
  return readBase64(localUri ?? uri)
}
