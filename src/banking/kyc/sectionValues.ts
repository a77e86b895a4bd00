import { getElementValue } from '@/core/values/paths'
import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { FieldOptions, ReadField } from '@/forms/page/types'

/**
 * The bank saves the values of a section in one record. But the fields after one of these choices have a record of
 * their own within it, whose name is the chosen value.
 */
const CHOICES_WITH_RECORD: readonly unknown[] = ['NATIONALITY', 'HAVE_BANK_ACCOUNT']

export type Values = Readonly<Record<string, unknown>>

/** Whether the fields after this one have a record of their own. That is so for radio buttons, but not for a list. */
const hasOwnRecord = ({ input_type, options }: ReadField) =>
  input_type === 'radio' && CHOICES_WITH_RECORD.includes(options.name)

/** The names of these choices in a section. */
export const choicesWithRecord = (fields: readonly ReadField[]): readonly unknown[] =>
  fields.filter(hasOwnRecord).map(({ options }) => options.name)

/** The name of the record for the fields after this one. Returns nothing if this field doesn't start another record. */
export const recordOpenedBy = (field: ReadField, value: unknown) =>
  hasOwnRecord(field) ? String(value ?? '') : undefined

/** The name of the record for a field that is visible only with one value of such a choice. */
const recordOfField = ({ dependency = [] }: FieldOptions, choices: readonly unknown[]) =>
  dependency.find(({ name }) => choices.includes(name))?.value

const find = (response: unknown, searchKey: string) => getElementValue({ response, searchKey })

/** The names of the fields in each section. */
export type SectionFields = ReadonlyMap<string, ReadonlySet<unknown>>

type FieldLocation = Readonly<{
  section: string
  /** The name of the record that the last such choice before the field has started, or "". */
  openRecord: string
  /** The result of `choicesWithRecord`. */
  choices: readonly unknown[]
  sectionFields: SectionFields
}>

/** Finds the value of a field in the bank's record of a person (`details`). */
export function readSectionValue(
  details: Values,
  options: FieldOptions,
  { section, openRecord, choices, sectionFields }: FieldLocation,
): unknown {
  const { name = '' } = options
  const sectionRecord = readOwn(details, section)
  // Some banks save a value in another section than that of its field. But if the other section has a field of the same
  // name, such as the street of another address, the value belongs to that one.
  const elsewhere = () =>
    Object.fromEntries(Object.entries(details).filter(([other]) => !sectionFields.get(other)?.has(name)))
  const record = recordOfField(options, choices)
  if (record !== undefined) return readOwn(readOwn(sectionRecord, record) ?? find(elsewhere(), record), name)
  const holds = (one: unknown) => isRecord(one) && Object.hasOwn(one, name) && !isRecord(one[name])
  // After a list, too, some accounts have a record, with the name of the field itself.
  const holder = [readOwn(sectionRecord, openRecord), sectionRecord, readOwn(sectionRecord, name)].find(holds)
  return holder ? readOwn(holder, name) : find(sectionRecord, name) || find(elsewhere(), name)
}

type FieldValue = Readonly<{ field: ReadField; value: unknown }>

/** Builds the bank's record of a section from the values of its fields. */
export function writeSection(values: readonly FieldValue[]): Values {
  const records = new Map<string, Map<string, unknown>>([['', new Map()]])
  const choices = choicesWithRecord(values.map(({ field }) => field))
  let openRecord = ''
  for (const { field, value } of values) {
    const record = recordOfField(field.options, choices) ?? openRecord
    // An empty value needs no record for a choice that the user hasn't made.
    if (!records.has(record) && isEmpty(value)) continue
    const holder = records.get(record) ?? new Map<string, unknown>()
    records.set(record, holder.set(field.options.name ?? '', value))
    const nextRecord = recordOpenedBy(field, value)
    if (nextRecord === undefined) continue
    openRecord = nextRecord
    if (!records.has(openRecord)) records.set(openRecord, new Map())
  }
  const [[, sectionRecord] = ['', new Map()], ...others] = records
  return Object.fromEntries([
    ...sectionRecord,
    ...others.map(([name, holder]) => [name, Object.fromEntries(holder)] as const),
  ])
}
