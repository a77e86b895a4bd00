import { asText } from '@/core/values/convert'
import { isRecord, overlay, readOwn } from '@/core/values/objects'

/** A longer number is a name: a list with a billion entries would fill the memory. */
const isPosition = (key: string) => /^\d{1,3}$/.test(key)

function place(holder: unknown, [key, ...rest]: readonly string[], value: unknown): unknown {
  if (key === undefined) return value
  const member = place(readOwn(holder, key), rest, value)
  if (isRecord(holder) || !isPosition(key)) return overlay(holder, Object.fromEntries([[key, member]]))
  const list: unknown[] = Array.isArray(holder) ? [...(holder as unknown[])] : []
  list[Number(key)] = member
  return list
}

/** Fills "{name}" from the data. The path is split first, so a text of the user can't add a level. */
const segmentsOf = (path: string, data: unknown) =>
  path
    .split(/[.[\]]+/)
    .filter((segment) => segment !== '')
    .map((segment) =>
      segment.replace(/\{([^{}]+)\}/g, (placeholder, name: string) => {
        const value = readOwn(data, name)
        return value === undefined ? placeholder : asText(value)
      }),
    )

type Data = Readonly<Record<string, unknown>>

/** A copy of the record with the value at a path such as "items.0.{kind}Amount". */
export const placeValue = (record: Data, path: string, value: unknown, names: unknown = {}) =>
  place(record, segmentsOf(path, names), value) as Data
