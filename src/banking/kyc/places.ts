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

/** Only radio buttons open a record. What follows the same choice in a list lies beside it. */
const isOpener = ({ input_type, options }: ReadField) => input_type === 'radio' && openers.includes(options.name)

/** The names of the choices in a section that open records. */
export const openersIn = (fields: readonly ReadField[]): readonly unknown[] =>
  fields.filter(isOpener).map(({ options }) => options.name)

/** The record that a value opens for the fields behind it. Undefined: it opens none, and the last one stays open. */
export const opensRecord = (field: ReadField, value: unknown) => (isOpener(field) ? String(value ?? '') : undefined)

/** The record of a field that only shows with one of the choices that open records. */
const ownRecord = ({ dependency = [] }: FieldOptions, choices: readonly unknown[]) =>
  dependency.find(({ name }) => choices.includes(name))?.value

const find = (response: unknown, searchKey: string) => getElementValue({ response, searchKey })

/** The names of the fields in each section. */
export type Asked = ReadonlyMap<string, ReadonlySet<unknown>>

type Place = Readonly<{
  section: string
  /** The record that the choice before the field has opened. */
  opened: string
  /** As `openersIn` gives them. */
  choices: readonly unknown[]
  asked: Asked
}>

/** What the bank knows of a field. */
export function readPlace(details: Values, options: FieldOptions, { section, opened, choices, asked }: Place): unknown {
  const { name = '' } = options
  const own = readOwn(details, section)
  // Not every bank keeps a value in the section where its form asks for it. But what another section asks for itself,
  // such as the street of another address, belongs to that.
  const elsewhere = () => Object.fromEntries(Object.entries(details).filter(([other]) => !asked.get(other)?.has(name)))
  const record = ownRecord(options, choices)
  if (record !== undefined) return readOwn(readOwn(own, record) ?? find(elsewhere(), record), name)
  const holds = (one: unknown) => isRecord(one) && Object.hasOwn(one, name) && !isRecord(one[name])
  // Some accounts keep what follows a list in a record, too, which has the name of the field itself.
  const holder = [readOwn(own, opened), own, readOwn(own, name)].find(holds)
  return holder ? readOwn(holder, name) : find(own, name) || find(elsewhere(), name)
}

type Said = Readonly<{ field: ReadField; value: unknown }>

/** The record of a section, of all that its fields say. */
export function writePlaces(said: readonly Said[]): Values {
  const records = new Map<string, Map<string, unknown>>([['', new Map()]])
  const choices = openersIn(said.map(({ field }) => field))
  let opened = ''
  for (const { field, value } of said) {
    const record = ownRecord(field.options, choices) ?? opened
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
