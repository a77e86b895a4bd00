import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { getEnv, storeUrl } from './build'
import type { FindStoreUpdate } from './storeUpdate'

/** Browsers have no app store. Only the sandbox bank imitates one. */
export const findStoreUpdate: FindStoreUpdate = async () => {
  if (getEnv() !== 'sandbox') return undefined
  const answer: unknown = await (await fetch(storeUrl)).json()
  return readOwn(answer, 'isNeeded') === true ? asText(readOwn(answer, 'storeUrl')) : undefined
}
