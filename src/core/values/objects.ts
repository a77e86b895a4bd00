import { isPlain } from './freeze'
import { isEmpty } from './validators'

/** False for lists, dates and files. */
export const isRecord = (value: unknown): value is Record<string, unknown> => isPlain(value) && !Array.isArray(value)

/** Reads own members only: a key from outside can't reach "constructor" or "__proto__". */
export function readOwn<Value>(table: Readonly<Record<string, Value>>, key: string): Value | undefined
export function readOwn(data: unknown, key: string): unknown
export function readOwn(data: unknown, key: string): unknown {
  const holder = Object(data) as Record<string, unknown>
  return Object.hasOwn(holder, key) ? holder[key] : undefined
}

/** Joins records into a new one. Later entries win, and values that are no records are ignored. */
export const overlay = (...records: readonly unknown[]): Record<string, unknown> =>
  Object.fromEntries(records.filter(isRecord).flatMap((record) => Object.entries(record)))

/** The same, but also joins the records in them. */
export const merge = (...records: readonly unknown[]): Record<string, unknown> =>
  records
    .filter(isRecord)
    .reduce<Record<string, unknown>>(
      (merged, record) =>
        overlay(
          merged,
          Object.fromEntries(
            Object.entries(record).map(([key, value]) => [
              key,
              isRecord(value) ? merge(readOwn(merged, key), value) : value,
            ]),
          ),
        ),
      {},
    )

/**
 * The configured value, or the default where it is empty. A record keeps the default's other entries.
 * @public
 */
export function setObject<Value extends object>(fallback: Value, value: Partial<Value> | null | undefined): Value
export function setObject<Value>(fallback: Value, value: Value | null | undefined): Value
export function setObject(fallback: unknown, value: unknown): unknown {
  if (isEmpty(value)) return fallback
  if (Array.isArray(value) || typeof fallback !== 'object' || fallback === null) return value
  return isRecord(value) ? overlay(fallback, value) : fallback
}

/** A list without its empty items; a single value becomes a list of one. */
export const parseArray = <Item>(value: Item | readonly Item[]): Item[] =>
  Array.isArray(value) ? value.filter((item) => !isEmpty(item)) : [value as Item]

export function cloneObject<Value>(value: Value): Value
export function cloneObject(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(cloneObject)
  if (!isRecord(value)) return value
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, cloneObject(member)]))
}

export const isObjectEmpty = (value: unknown) => Object.keys(value ?? {}).length === 0
