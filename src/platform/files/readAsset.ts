import { Asset } from 'expo-asset'
import { readBase64 } from './readBase64'

/** A packaged file, by its `require`, in Base64. */
export async function readAsset(file: number) {
  const { localUri, uri } = await Asset.fromModule(file).downloadAsync()
  return readBase64(localUri ?? uri)
}
