import { getElementValue } from '@/core/values/paths'
import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { FieldOptions, ReadField } from '@/forms/page/types'

/**
 * Where the bank keeps what a field says. Values lie in the record of their section. But what follows one of these
 * choices lies in a record within it, which is named after what was chosen.
 */
const openers: readonly unknown[] = ['NATIONALITY', 'HAVE_BANK_ACCOUNT']

export type Values = Readonly<Record<string, unknown>>

/** The record that a value opens for the fields behind it. Undefined: it opens none, and the last one stays open. */
export const opensRecord = ({ input_type, options }: ReadField, value: unknown) =>
  input_type === 'radio' && openers.includes(options.name) ? String(value ?? '') : undefined

/** The record of a field that only shows with such a choice. */
const ownRecord = ({ dependency = [] }: FieldOptions) => dependency.find(({ name }) => openers.includes(name))?.value

const find = (response: unknown, searchKey: string) => getElementValue({ response, searchKey })

/** What the bank knows of a field. `opened` is the record that the choice before it has opened. */
export function readPlace(details: Values, section: string, options: FieldOptions, opened: string): unknown {
  const { name = '' } = options
  const own = readOwn(details, section)
  const record = ownRecord(options)
  if (record !== undefined) return readOwn(readOwn(own, record) ?? find(details, record), name)
  const holder = [readOwn(own, opened), own].find((one) => isRecord(one) && Object.hasOwn(one, name))
  // Not every bank keeps a value in the section where its form asks for it.
  return holder ? readOwn(holder, name) : find(own, name) || find(details, name)
}

type Said = Readonly<{ field: ReadField; value: unknown }>

/** The record of a section, of all that its fields say. */
export function writePlaces(said: readonly Said[]): Values {
  const records = new Map<string, Map<string, unknown>>([['', new Map()]])
  let opened = ''
  for (const { field, value } of said) {
    const record = ownRecord(field.options) ?? opened
    // Nothing was ever said of a choice that nobody made.
    if (!records.has(record) && isEmpty(value)) continue
    const holder = records.get(record) ?? new Map<string, unknown>()
    records.set(record, holder.set(field.options.name ?? '', value))
    const opens = opensRecord(field, value)
    if (opens === undefined) continue
    opened = opens
    if (!records.has(opened)) records.set(opened, new Map())
  }
  const [[, own] = ['', new Map()], ...others] = records
  return Object.fromEntries([...own, ...others.map(([name, holder]) => [name, Object.fromEntries(holder)] as const)])
}
