import { maskString } from '@/core/text/formats'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { assignValue, isListed } from '@/forms/page/assignValue'
import { inputTypes } from '@/forms/page/inputTypes'
import type { FieldDescriptor, FieldOptions, SavedData } from '@/forms/page/types'
import { sentValue } from '@/forms/request/buildRequest'
import { askedValue } from '../amounts'
import { toldByBank } from '../toldByBank'
import type { PaymentPage } from '../types'
import { PAYER_FILLS_IN } from './merchantCode'
import type { QrContent } from './qrAction'

/** A code, as the fields of the page get it. */
export type QrValues = Readonly<{
  /** By the names of the small form's fields, also of those that the code says nothing about. */
  values: SavedData
  /** The national scheme's objects, by names such as "MMQRID2601". */
  mmqr?: unknown
}>

const fieldsOf = ({ page_field_configuration: rows }: Pick<PaymentPage, 'page_field_configuration'>) =>
  rows.flatMap(({ row }) => row)

/** What codes say in this field. `null` stands for an odd amount, which nobody could pay: the payer says another one. */
export function qrValue({ name = '' }: FieldOptions, given: unknown) {
  const value = given === PAYER_FILLS_IN ? given : askedValue(name, given)
  return value ?? (isEmpty(given) ? undefined : null)
}

/** Each field of the small form has its own path into a record. A mere text is for the first of them. */
export function readQrValues({ scanForm }: PaymentPage, content: QrContent): QrValues {
  const mmqr = getValueUsingKey('data.mmqr', content)
  const values = fieldsOf(scanForm).map(({ options }, index) => {
    const { name = '', responseBindFrom } = options
    if (typeof content === 'string') return [name, index === 0 ? qrValue(options, content) : undefined] as const
    const found = qrValue(options, getValueUsingKey(responseBindFrom, content))
    // The scheme wants no more of it than this.
    const isCard = mmqr !== undefined && name === 'pancard'
    return [name, isCard ? maskString(readText(found) ?? '', { enabled: true, lastCharacters: 4 }) : found] as const
  })
  return { values: Object.fromEntries(values), mmqr }
}

/** What becomes of a field. Hidden ones are sent, too. */
type FieldMode = 'locked' | 'open' | 'empty' | 'hidden'

/** How a screen lays a code over its fields. Without an answer, a field stays as it is. */
export type FindFieldMode = (name: string, code: QrValues) => FieldMode | undefined

export const paymentFieldMode: FindFieldMode = (name, { values }) => {
  if (!Object.hasOwn(values, name)) return undefined
  return isEmpty(values[name]) ? 'open' : 'locked'
}

/** Only shops of this kind of acquirer ask for them. */
const isExtra = (name: string, mmqr: unknown) =>
  ['pouchId', 'itemCode'].includes(name) && !readText(getValueUsingKey('MMQRID2601', mmqr))?.includes('6204')

export const merchantFieldMode: FindFieldMode = (name, { values, mmqr }) => {
  if (isExtra(name, mmqr)) return 'hidden'
  if (!Object.hasOwn(values, name)) return undefined
  // The payer is to say it.
  const isAsked = values[name] === PAYER_FILLS_IN || values[name] === null
  if (isAsked || (name === 'amount' && isEmpty(values[name]))) return 'empty'
  return isEmpty(values[name]) ? 'hidden' : 'locked'
}

/** Whether the field's own list lacks the value, and no other list is to come. */
const isUnlisted = ({ input_type, options }: FieldDescriptor, value: unknown) =>
  inputTypes[input_type].holds !== undefined &&
  options.externalURL === undefined &&
  options.options !== undefined &&
  options.options.length > 0 &&
  !isListed(options, value)

function fillField(field: FieldDescriptor, told: FieldMode, value: unknown): FieldDescriptor {
  const { input_type, options, indexAt } = field
  const laid = told === 'locked' && !isEmpty(value) && isUnlisted(field, value) ? 'empty' : told
  const isDisabled = laid === 'locked'
  // Before the value: where nobody types, the bank gets it back as it came.
  const laidOptions = { ...options, isDisabled }
  if (laid === 'open') return { input_type, indexAt, options: laidOptions }
  const type = laid === 'hidden' ? 'hidden' : input_type
  // What the form would send of it, so that nothing else shows.
  const given = laid === 'empty' ? '' : sentValue({ input_type: type, options: { updatedValue: value ?? '' } })
  const held = { ...assignValue(type, laidOptions, given), isScanned: isDisabled }
  // A shop whose code lacks what the page asks for can be paid all the same: nobody could fill it in.
  const rules = laid === 'hidden' && isEmpty(given) && { required: false, regex: undefined }
  return { input_type: type, indexAt, options: { ...laidOptions, ...held, ...rules } }
}

/** The fields in which the bank says whose number the code holds. */
const toldBeside = (fields: readonly FieldDescriptor[], { values }: QrValues) =>
  toldByBank(fields, ({ options: { name = '' } }) => !isEmpty(values[name]))

/** The names of the fields that get their values from the code itself. */
export function namesFilledBy(page: PaymentPage, code: QrValues): readonly string[] {
  const fields = fieldsOf(page)
  const isTold = toldBeside(fields, code)
  const names = fields.filter((field) => !isTold(field)).map(({ options: { name = '' } }) => name)
  return names.filter((name) => !isEmpty(code.values[name]))
}

/** The page with a code over it. Of several fields with one name, the first is meant. */
export function fillFromQr(page: PaymentPage, code: QrValues, lay: FindFieldMode): PaymentPage {
  const fields = fieldsOf(page)
  const isFirst = (field: FieldDescriptor) =>
    fields.find(({ options }) => options.name === field.options.name) === field
  const isTold = toldBeside(fields, code)
  const change = (field: FieldDescriptor) => {
    const { name = '' } = field.options
    const laid = name !== '' && isFirst(field) ? lay(name, code) : undefined
    // What only some shops ask for goes to the others as the page has it.
    const given = Object.hasOwn(code.values, name) ? code.values[name] : field.options.defaultValue
    return laid ? fillField(field, laid, isTold(field) ? undefined : given) : field
  }
  const rows = page.page_field_configuration.map(({ id, row }) => ({ id, row: row.map(change) }))
  return { ...page, page_field_configuration: rows }
}
