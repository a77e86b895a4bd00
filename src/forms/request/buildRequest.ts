import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { isChosen, sameValue } from '../page/choices'
import { prefixed } from '../page/inputs/checks'
import { inputTypes } from '../page/inputTypes'
import { convertedAmount } from './convertedAmount'
import { requestKey } from '../page/requestKey'
import { sentNames } from '../page/sentNames'
import { isSentAmong } from './fieldsToSend'
import type { FieldOptions, FormRequest, HiddenRequest, InputType, ReadField } from '../page/types'

/** The parts of a field that the request needs. */
export type SentField = Readonly<{
  input_type: InputType
  options: FieldOptions
  /** The options before the user changed anything. */
  configured: FieldOptions
  isVisible: boolean
}>

type Sender = Readonly<{
  pageId: string
  /** Replaces the value "self". */
  userIdentifier: string
  /** The `defaultValue` of the pressed button. */
  buttonName?: string
}>

/** A typed text is sent without spaces at its ends. */
export const sentValue = ({ input_type, options: { updatedValue } }: ReadField) =>
  inputTypes[input_type].isTyped && typeof updatedValue === 'string' ? updatedValue.trim() : updatedValue

/** A phone number is also sent with its prefix. */
export const prefixedValue = (field: ReadField) => prefixed({ ...field.options, updatedValue: sentValue(field) })

/** If the user types "self", the text is sent as it is. */
function withUser(field: SentField, userIdentifier: string): FieldOptions {
  const { options, configured } = field
  const value = prefixedValue(field)
  const isMeant = value === 'self' && (configured.defaultValue === 'self' || isChosen(options.selectedValue))
  return { ...options, updatedValue: isMeant ? userIdentifier : value }
}

function entriesOf(field: SentField, { userIdentifier, buttonName }: Sender) {
  const { input_type, options } = field
  const { name = '', defaultValue } = options
  const key = requestKey(name)
  if (input_type === 'button' && sameValue(defaultValue, buttonName)) return { [key]: options.updatedValue }
  const sent = withUser(field, userIdentifier)
  const { entries } = inputTypes[input_type]
  return entries ? entries(sent, key) : isEmpty(sent.updatedValue) ? {} : { [key]: sent.updatedValue }
}

/** The names in the request that several buttons share, such as "Approve" and "Reject". */
export function sharedButtonKeys(fields: readonly ReadField[]): readonly string[] {
  const buttons = fields.filter(({ input_type, options }) => input_type === 'button' && options.name !== undefined)
  const keys = buttons.map(({ options }) => requestKey(options.name ?? ''))
  return [...new Set(keys.filter((key, index) => keys.indexOf(key) !== index))]
}

/** Returns whether a field may be sent. Of several buttons with one name, only the pressed one is. */
export function isPressedAmong(fields: readonly ReadField[], buttonName: string | undefined) {
  const sharedKeys = sharedButtonKeys(fields)
  return ({ input_type, options: { name = '', defaultValue } }: ReadField) =>
    input_type !== 'button' || !sharedKeys.includes(requestKey(name)) || sameValue(defaultValue, buttonName)
}

/**
 * Parts such as "dob_#0" and "dob_#1" have their column in their names. A hidden field next to them whose default is
 * its own name sends them as one text.
 */
function joinParts(row: readonly SentField[]): FormRequest {
  const isVisible = ({ isVisible: shows, options }: SentField) => shows && options.name !== undefined
  const whole = row.findLast(
    (field) =>
      field.input_type === 'hidden' && isVisible(field) && sameValue(field.options.defaultValue, field.options.name),
  )
  const parts = row.filter(
    (field, column) => field !== whole && isVisible(field) && field.options.name?.includes(String(column)),
  )
  if (!whole || parts.length === 0) return {}
  const joined = parts.map((field) => asText(prefixedValue(field) ?? '')).join('')
  return { [whole.options.name ?? '']: joined || undefined }
}

/** The values that the rows send. */
export function buildRequest(rows: readonly (readonly SentField[])[], sender: Sender) {
  const isPressed = isPressedAmong(rows.flat(), sender.buttonName)
  const hasName = (field: SentField) => field.isVisible && sentNames(field).length > 0
  const shown = rows.flat().filter(hasName)
  const isSent = isSentAmong(shown)
  const entries = rows.flatMap((row) => {
    const values = row
      .filter((field) => hasName(field) && isPressed(field))
      .flatMap((field) => [isSent(field) ? entriesOf(field, sender) : {}, convertedAmount(field, shown)])
    return [...values, joinParts(row)].flatMap(Object.entries)
  })
  const all: FormRequest = Object.fromEntries([...(sender.pageId ? [['page_id', sender.pageId]] : []), ...entries])
  const request: FormRequest = Object.fromEntries(Object.entries(all).filter(([, value]) => value !== undefined))
  const hiddenRequest: HiddenRequest = Object.fromEntries(
    rows
      .flat()
      .filter(({ isVisible, options }) => !isVisible && options.name !== undefined)
      .map((field) => [field.options.name, prefixedValue(field)])
      .filter(([name]) => !Object.hasOwn(request, String(name))),
  )
  return { request, hiddenRequest }
}
