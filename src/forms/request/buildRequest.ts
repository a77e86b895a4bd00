import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { isChosen, sameValue } from '../page/choices'
import { prefixed } from '../page/inputs/checks'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { convertedAmount } from './convertedAmount'
import { requestKey } from '../page/requestKey'
import type { FieldOptions, FormRequest, HiddenRequest, InputType, ReadField } from '../page/types'

/** As much of a field as the request needs. */
export type SentField = Readonly<{
  input_type: InputType
  options: FieldOptions
  /** The options before anybody used the form. */
  configured: FieldOptions
  isShown: boolean
}>

type Sender = Readonly<{
  pageId: string
  /** Takes the place of the value "self". */
  userIdentifier: string
  /** The `defaultValue` of the pressed button. */
  buttonName?: string
}>

/** A typed text goes out without the blanks around it. */
export const sentValue = ({ input_type, options: { updatedValue } }: ReadField) =>
  inputTypes[input_type].isTyped && typeof updatedValue === 'string' ? updatedValue.trim() : updatedValue

/** A phone number also goes out with its prefix. */
export const prefixedValue = (field: ReadField) => prefixed({ ...field.options, updatedValue: sentValue(field) })

/** A person who types "self" means the word. */
function withUser(field: SentField, userIdentifier: string): FieldOptions {
  const { options, configured } = field
  const value = prefixedValue(field)
  const isMeant = value === 'self' && (configured.defaultValue === 'self' || isChosen(options.selectedValue))
  return { ...options, updatedValue: isMeant ? userIdentifier : value }
}

function entriesOf(field: SentField, { userIdentifier, buttonName }: Sender, sharedNames: ReadonlySet<string>) {
  const { input_type, options } = field
  const { name = '', defaultValue } = options
  const key = requestKey(name)
  if (input_type === 'button' && sameValue(defaultValue, buttonName)) return { [key]: options.updatedValue }
  if (input_type === 'button' && sharedNames.has(name)) return {}
  const sent = withUser(field, userIdentifier)
  const { entries } = inputTypes[input_type]
  return entries ? entries(sent, key) : isEmpty(sent.updatedValue) ? {} : { [key]: sent.updatedValue }
}

/** Names that several buttons have, such as "Approve" and "Reject": only the pressed one counts. */
function sharedNamesOf(fields: readonly SentField[]): ReadonlySet<string> {
  const names = fields.filter(({ input_type }) => input_type === 'button').map(({ options }) => options.name ?? '')
  return new Set(names.filter((name, index) => names.indexOf(name) !== index))
}

/**
 * Parts such as "dob_#0" and "dob_#1" carry their column in their names. A hidden field beside them, whose default is
 * its own name, sends them as one text.
 */
function joinParts(row: readonly SentField[]): FormRequest {
  const isShown = ({ isShown: shows, options }: SentField) => shows && options.name !== undefined
  const whole = row.findLast(
    (field) =>
      field.input_type === 'hidden' && isShown(field) && sameValue(field.options.defaultValue, field.options.name),
  )
  const parts = row.filter(
    (field, column) => field !== whole && isShown(field) && field.options.name?.includes(String(column)),
  )
  if (!whole || parts.length === 0) return {}
  const joined = parts.map((field) => asText(prefixedValue(field) ?? '')).join('')
  return { [whole.options.name ?? '']: joined || undefined }
}

const keyOf = ({ input_type, options: { name = '' } }: SentField) => (input_type === 'hidden' ? name : requestKey(name))

/** Whether the user has typed or picked what stands there, or a code has said it before their eyes. */
const isGiven = (field: SentField) => {
  const { isTyped, holds } = inputTypes[field.input_type]
  return !isHidden(field) && (!field.options.isDisabled || field.options.isScanned) && Boolean(isTyped || holds)
}

/** A hidden value that nothing on the page has brought. */
const isFixed = (field: SentField) =>
  isHidden(field) && sameValue(field.options.updatedValue, field.configured.updatedValue)

/** A hidden field says only what the user hasn't said in a field of the same name. */
function withoutOverruled(fields: readonly SentField[]) {
  const given = fields
    .filter(isGiven)
    .flatMap((field) => Object.entries({ ...convertedAmount(field, fields), [keyOf(field)]: sentValue(field) }))
  const names = new Set(given.filter(([, value]) => !isEmpty(value)).map(([name]) => name))
  return fields.filter((field) => !(names.has(keyOf(field)) && isFixed(field)))
}

/** What the rows send. A later entry takes the place of an earlier one of the same name. */
export function buildRequest(rows: readonly (readonly SentField[])[], sender: Sender) {
  const sharedNames = sharedNamesOf(rows.flat())
  const sent = withoutOverruled(rows.flat().filter(({ isShown, options }) => isShown && options.name !== undefined))
  const said = new Map(sent.map((field) => [field, entriesOf(field, sender, sharedNames)]))
  const valueOf = (field: SentField) => said.get(field)?.[keyOf(field)]
  const last = new Map(
    sent.filter((field) => valueOf(field) !== undefined).map((field) => [keyOf(field), valueOf(field)]),
  )
  /** What goes along with its value goes, too: the name of another payee must not stand beside the last number. */
  const isReplaced = (field: SentField) =>
    valueOf(field) !== undefined && !sameValue(valueOf(field), last.get(keyOf(field)))
  const entries = rows.flatMap((row) => {
    const own = row
      .filter((field) => said.has(field))
      .flatMap((field) => [convertedAmount(field, sent), isReplaced(field) ? {} : (said.get(field) ?? {})])
    return [...own, joinParts(row)].flatMap(Object.entries)
  })
  const all: FormRequest = Object.fromEntries([...(sender.pageId ? [['page_id', sender.pageId]] : []), ...entries])
  const request: FormRequest = Object.fromEntries(Object.entries(all).filter(([, value]) => value !== undefined))
  const hiddenRequest: HiddenRequest = Object.fromEntries(
    rows
      .flat()
      .filter(({ isShown, options }) => !isShown && options.name !== undefined)
      .map((field) => [field.options.name, prefixedValue(field)])
      .filter(([name]) => !Object.hasOwn(request, String(name))),
  )
  return { request, hiddenRequest }
}
