import { isEmpty } from './validators'
import { isRecord } from './objects'

/**
 * Reads one member of a record from outside. A blank value, or one of another type, counts as missing, so that a
 * default applies.
 */
export type Reader<Value> = (value: unknown) => Value | undefined
export type Shape = Readonly<Record<string, Reader<unknown>>>
/** The record that a shape reads. Members without a reader are left out. */
export type Read<Members extends Shape> = {
  readonly [Name in keyof Members]?: Exclude<ReturnType<Members[Name]>, undefined>
}

export const readAny: Reader<unknown> = (value) => (isEmpty(value) ? undefined : value)

export const readText: Reader<string> = (value) =>
  !isEmpty(value) && (typeof value === 'string' || typeof value === 'number') ? String(value) : undefined

/**
 * A text for the user: plain, a key of the text table, or a record of texts by language. `getTitle` turns it into plain
 * text. Call that only while drawing, since the language may change.
 */
export type LocalizedText = string | Readonly<{ locale: Readonly<Record<string, unknown>> }>
export const readLocalizedText: Reader<LocalizedText> = (value) =>
  isRecord(value) && isRecord(value.locale) ? { locale: value.locale } : readText(value)

/** For values to compare: `true` and "true" are the same, as are 1 and "1". */
export const readValue: Reader<string> = (value) => readText(typeof value === 'boolean' ? String(value) : value)

/** For names of types, where an empty text may be one, too. */
export const readType: Reader<string> = (value) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined

/** The bank's id of a record. The app sends it back unchanged, since some servers don't accept "17" for 17. */
export type Id = string | number
export const readId: Reader<Id> = (value) =>
  !isEmpty(value) && (typeof value === 'string' || typeof value === 'number') ? value : undefined

/** For codes such as "1". The number 1 counts as missing. */
export const readWord: Reader<string> = (value) => (typeof value === 'string' ? readText(value) : undefined)

/** Any text counts as true, even "false", since the bank's pages rely on that. */
export const readFlag: Reader<boolean> = (value) => (isEmpty(value) ? undefined : Boolean(value))

/** A record whose members are read by their paths. */
export const readData: Reader<Readonly<Record<string, unknown>>> = (value) => (isRecord(value) ? value : undefined)

export const readNumber: Reader<number> = (value) => (typeof value === 'number' ? value : undefined)

/** Only `true` counts, not the text "true". */
export const readTrue: Reader<boolean> = (value) => value === true

/** Uses the first reader that accepts the value. */
export const readEither =
  <One, Other>(one: Reader<One>, other: Reader<Other>): Reader<One | Other> =>
  (value) =>
    one(value) ?? other(value)

export const readList =
  <Item>(read: Reader<Item>): Reader<readonly Item[]> =>
  (value) =>
    Array.isArray(value) ? value.map(read).filter((item) => item !== undefined) : undefined

export const readRecord =
  <Members extends Shape>(shape: Members): Reader<Read<Members>> =>
  (value) =>
    isRecord(value) ? readMembers(shape, value) : undefined

export const readMembers = <Members extends Shape>(shape: Members, record: Readonly<Record<string, unknown>>) =>
  Object.fromEntries(
    Object.entries(record)
      .map(([name, value]) => [name, Object.hasOwn(shape, name) ? shape[name]?.(value) : undefined])
      .filter(([, value]) => value !== undefined),
  ) as Read<Members>
