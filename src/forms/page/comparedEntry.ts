import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'

type CompareWith = Readonly<{ enabled?: unknown; listKey?: unknown; key?: unknown; value?: unknown }>

/**
 * The entry of a list that has the wanted value, such as the balance of one wallet. `undefined` if there is no list.
 * Here, 5 and "5" are different values.
 */
export function comparedEntry({ enabled, listKey, key, value }: CompareWith, data: unknown) {
  if (!enabled) return undefined
  const list = getValueUsingKey(asText(listKey ?? ''), data)
  if (!Array.isArray(list) || list.length === 0) return undefined
  return { entry: list.find((entry) => value !== undefined && readOwn(entry, asText(key ?? '')) === value) as unknown }
}
