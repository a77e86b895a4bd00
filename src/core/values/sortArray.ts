import { asText } from './convert'
import { isEmpty } from './validators'
import { readOwn } from './objects'

/** Splits "item10" into "item" and 10. */
function readKey(item: unknown, key: string) {
  const text = asText(readOwn(item, key) ?? '')
  return { start: /^\D*/.exec(text)![0], end: Number(/\d*$/.exec(text)![0]) }
}

/** A new list in natural order: item2 stands before item10, and items without a key stand first. */
export function sortArray<Item>(list: readonly Item[], key = ''): Item[] {
  const name = isEmpty(key) ? 'sort_order' : key
  return list
    .map((item) => ({ item, ...readKey(item, name) }))
    .sort((one, other) => (one.start === other.start ? one.end - other.end : one.start < other.start ? -1 : 1))
    .map(({ item }) => item)
}

/** The enabled entries of a menu or of tabs, sorted. `enabled` must be `true` itself. */
export const enabledSorted = <Item extends { readonly enabled?: unknown }>(list: readonly Item[] = [], key = '') =>
  sortArray(
    list.filter(({ enabled }) => enabled === true),
    key,
  )
