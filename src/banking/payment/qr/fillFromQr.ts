import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { assignValue, isListed } from '@/forms/page/assignValue'
import { sameValue } from '@/forms/page/choices'
import { isAsked } from '@/forms/page/fieldToSend'
import { inputTypes } from '@/forms/page/inputTypes'
import { mapFields } from '@/forms/page/mapFields'
import type { FieldDescriptor, FieldOptions, SavedData } from '@/forms/page/types'
import { sentValue } from '@/forms/request/buildRequest'
import { readUntrustedValue } from '../amounts'
import { filledByBank } from '../filledByBank'
import type { PaymentPage } from '../types'
import { PAYER_FILLS_IN } from './merchantCode'
import type { QrContent } from './qrAction'

/** The values of a QR code for the fields of a page. */
export type QrValues = Readonly<{
  /** By the names of the fields beside the scanner, also of those for which the QR code has no value. */
  values: SavedData
  /** The national scheme's objects, by names such as "MMQRID2601". */
  mmqr?: unknown
  /** The names of values that the user has chosen beside the scanner, and can still change in the form. */
  chosenNames?: readonly string[]
}>

const fieldsOf = ({ page_field_configuration: rows }: Pick<PaymentPage, 'page_field_configuration'>) =>
  rows.flatMap(({ row }) => row)

/** Reads a QR code's value for a field. Returns `null` for an amount that can't be paid: the payer fills in another one. */
export function qrValue({ name = '' }: FieldOptions, given: unknown) {
  return readUntrustedValue(name, given) ?? (isEmpty(given) ? undefined : null)
}

/** The scheme uses only the last four characters of a card number, which may have letters, too. */
const maskCard = (number: string) => number.slice(-4).padStart(number.length, '*')

/**
 * Reads the values of a QR code. Each field beside the scanner has its own path; a plain text is for the first field.
 * Fields that don't read the QR code keep what the user has entered there, or the page's default.
 */
export function readQrValues({ scanForm }: PaymentPage, content: QrContent, entered: SavedData = {}): QrValues {
  const mmqr = getValueUsingKey('data.mmqr', content)
  const fields = fieldsOf(scanForm)
  const readsCode = ({ options }: FieldDescriptor) =>
    typeof content === 'string' ? options === fields[0]?.options : options.responseBindFrom !== undefined
  const values = fields.map((field) => {
    const { options } = field
    const { name = '', responseBindFrom, defaultValue } = options
    if (!readsCode(field))
      return [name, qrValue(options, Object.hasOwn(entered, name) ? entered[name] : defaultValue)] as const
    if (typeof content === 'string') return [name, qrValue(options, content)] as const
    const found = qrValue(options, getValueUsingKey(responseBindFrom, content))
    const isCard = mmqr !== undefined && name === 'pancard'
    return [name, isCard ? maskCard(readText(found) ?? '') : found] as const
  })
  const chosen = fields.filter((field) => !readsCode(field) && isAsked(field))
  return { values: Object.fromEntries(values), mmqr, chosenNames: chosen.map(({ options: { name = '' } }) => name) }
}

/** How a field looks after a scan: "filled" ones can be changed, "open" ones keep their value. Hidden fields are sent, too. */
type FieldMode = 'locked' | 'filled' | 'open' | 'empty' | 'hidden'

/** Decides how a QR code changes the field with this name. Returns nothing if the field stays as it is. */
export type FindFieldMode = (name: string, qrValues: QrValues) => FieldMode | undefined

/** On most payment pages, a value from the QR code locks its field. */
export const paymentFieldMode: FindFieldMode = (name, { values }) => {
  if (!Object.hasOwn(values, name)) return undefined
  return isEmpty(values[name]) ? 'open' : 'locked'
}

/** Whether this is a field that only shops of one kind of acquirer need, and this shop has another one. */
const isUnusedExtra = (name: string, mmqr: unknown) =>
  ['pouchId', 'itemCode'].includes(name) && !readText(getValueUsingKey('MMQRID2601', mmqr))?.includes('6204')

/** On the page for merchants, fields without a value are hidden, except those that the payer has to fill in. */
export const merchantFieldMode: FindFieldMode = (name, { values, mmqr }) => {
  if (isUnusedExtra(name, mmqr)) return 'hidden'
  if (!Object.hasOwn(values, name)) return undefined
  const payerFillsIn = values[name] === PAYER_FILLS_IN || values[name] === null
  if (payerFillsIn || (name === 'amount' && isEmpty(values[name]))) return 'empty'
  return isEmpty(values[name]) ? 'hidden' : 'locked'
}

/** Whether the field's own list lacks the value, and the field won't load another list. */
const isUnlisted = ({ input_type, options }: FieldDescriptor, value: unknown) =>
  inputTypes[input_type].selection !== undefined &&
  options.externalURL === undefined &&
  options.options !== undefined &&
  options.options.length > 0 &&
  !isListed(options, value)

/** Fills one field from a QR code. If the field's list lacks the value, the payer chooses another one. */
function fillField(field: FieldDescriptor, requestedMode: FieldMode, value: unknown): FieldDescriptor {
  const { input_type, options, indexAt } = field
  const hasValue = requestedMode === 'locked' || requestedMode === 'filled'
  const mode = hasValue && !isEmpty(value) && isUnlisted(field, value) ? 'empty' : requestedMode
  const isDisabled = mode === 'locked'
  // `isDisabled` comes before the value, since a locked field sends its value unchanged.
  const fieldOptions = { ...options, isDisabled }
  if (mode === 'open') return { input_type, indexAt, options: fieldOptions }
  const type = mode === 'hidden' ? 'hidden' : input_type
  // The user has to see the same value that the form sends.
  const given = mode === 'empty' ? '' : sentValue({ input_type: type, options: { updatedValue: value ?? '' } })
  const filled = { ...assignValue(type, fieldOptions, given), isScanned: isDisabled || mode === 'filled' }
  // The user can't fill in a hidden field, so it isn't required. Otherwise they couldn't pay this shop.
  const rules = mode === 'hidden' && isEmpty(given) && { required: false, regex: undefined }
  return { input_type: type, indexAt, options: { ...fieldOptions, ...filled, ...rules } }
}

/** Returns a function that tells whether the bank fills a field, since it validates a value of the QR code. */
const filledByBankFor = (fields: readonly FieldDescriptor[], { values }: QrValues) =>
  filledByBank(fields, ({ options: { name = '' } }) => !isEmpty(values[name]))

/** The names of the fields that get their values from the QR code itself, and not from the bank. */
export function namesFilledBy(page: PaymentPage, qrValues: QrValues): readonly string[] {
  const fields = fieldsOf(page)
  const isFilledByBank = filledByBankFor(fields, qrValues)
  const names = fields.filter((field) => !isFilledByBank(field)).map(({ options: { name = '' } }) => name)
  return names.filter((name) => !isEmpty(qrValues.values[name]))
}

/** Returns the page with the values of a QR code. Of several fields with the same name, only the first one is filled. */
export function fillFromQr(page: PaymentPage, qrValues: QrValues, findMode: FindFieldMode): PaymentPage {
  const fields = fieldsOf(page)
  const isFirst = (field: FieldDescriptor) =>
    fields.find(({ options }) => options.name === field.options.name) === field
  const isFilledByBank = filledByBankFor(fields, qrValues)
  const change = (field: FieldDescriptor) => {
    const { name = '' } = field.options
    // The form beside the scanner may have a button with the same name, which says nothing about this one.
    const canChange = name !== '' && field.input_type !== 'button'
    const found = canChange && isFirst(field) ? findMode(name, qrValues) : undefined
    const isChosen = found === 'locked' && qrValues.chosenNames?.includes(name)
    // The payer has to see the name that the bank gives for the number, also if the QR code has none.
    const mode = found === 'hidden' && isFilledByBank(field) ? 'locked' : isChosen ? 'filled' : found
    // A field that only some shops need keeps the page's own value for the others.
    const value = Object.hasOwn(qrValues.values, name) ? qrValues.values[name] : field.options.defaultValue
    return mode ? fillField(field, mode, isFilledByBank(field) ? undefined : value) : field
  }
  const rows = page.page_field_configuration.map(({ id, row }) => ({ id, row: row.map(change) }))
  // If the user opens the scanner again, the wallet that they have chosen is still there, but no number of an earlier payee.
  const scanRows = mapFields(page.scanForm.page_field_configuration, ({ input_type, options }) => {
    const { name = '', defaultValue } = options
    const value = qrValues.values[name]
    const isChoice = inputTypes[input_type].selection !== undefined && qrValues.chosenNames?.includes(name)
    return isChoice && !sameValue(value ?? '', defaultValue ?? '')
      ? { ...assignValue(input_type, options, value), isScanned: true }
      : {}
  })
  const scanForm = { ...page.scanForm, page_field_configuration: scanRows }
  return { ...page, page_field_configuration: rows, scanForm }
}
