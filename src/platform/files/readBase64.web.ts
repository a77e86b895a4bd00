import { toBase64 } from '@/core/values/base64'
import type { ReadBase64 } from './readBase64'

export const readBase64: ReadBase64 = async (address) => {
  const answer = await fetch(address)
  if (!answer.ok) throw new Error(`${address} can not be read`)
  return toBase64(new Uint8Array(await answer.arrayBuffer()))
}
