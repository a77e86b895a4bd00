import { isEmpty } from './validators'
import { isRecord } from './objects'

/**
 * Turns one loose member of a server record into its type. What is blank, or of another kind, counts as missing, so
 * that a default applies.
 */
export type Reader<Value> = (value: unknown) => Value | undefined
export type Shape = Readonly<Record<string, Reader<unknown>>>
/** The record that a shape reads. Members without a reader aren't in it. */
export type Read<Members extends Shape> = {
  readonly [Name in keyof Members]?: Exclude<ReturnType<Members[Name]>, undefined>
}

export const readAny: Reader<unknown> = (value) => (isEmpty(value) ? undefined : value)

export const readText: Reader<string> = (value) =>
  !isEmpty(value) && (typeof value === 'string' || typeof value === 'number') ? String(value) : undefined

/**
 * Words for the user: plain, a key of the text table, or a record of texts by language. `getTitle` makes them a text,
 * which has to wait until they are drawn, since the language may change.
 */
export type LocalizedText = string | Readonly<{ locale: Readonly<Record<string, unknown>> }>
export const readLocalizedText: Reader<LocalizedText> = (value) =>
  isRecord(value) && isRecord(value.locale) ? { locale: value.locale } : readText(value)

/** What is compared with something: `true` and "true" are the same, as are 1 and "1". */
export const readValue: Reader<string> = (value) => readText(typeof value === 'boolean' ? String(value) : value)

/** One of several kinds, of which the blank text may be one. */
export const readType: Reader<string> = (value) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined

/** What the bank knows a record by, and gets back as it came: strict ones don't take "17" for 17. */
export type Id = string | number
export const readId: Reader<Id> = (value) =>
  !isEmpty(value) && (typeof value === 'string' || typeof value === 'number') ? value : undefined

/** For codes such as "1", of which the number 1 is none. */
export const readWord: Reader<string> = (value) => (typeof value === 'string' ? readText(value) : undefined)

/** Any text counts as set, "false" too: so the bank's pages are written. */
export const readFlag: Reader<boolean> = (value) => (isEmpty(value) ? undefined : Boolean(value))

/** A record whose members are read by paths. */
export const readData: Reader<Readonly<Record<string, unknown>>> = (value) => (isRecord(value) ? value : undefined)

export const readNumber: Reader<number> = (value) => (typeof value === 'number' ? value : undefined)

/** A text is no consent, whatever it says. */
export const readTrue: Reader<boolean> = (value) => value === true

/** The first reader that can make something of the value. */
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
