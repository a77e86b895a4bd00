import { lineWithoutMarkup } from '@/core/text/oneLine'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { AppCache } from '@/store/preferences'
import { assignValue } from '@/forms/page/assignValue'
import { bindFields } from '@/forms/page/bindFields'
import { inputTypes } from '@/forms/page/inputTypes'
import { isAsked } from '@/forms/page/fieldToSend'
import { mapFields } from '@/forms/page/mapFields'
import { requestKey } from '@/forms/page/requestKey'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { FieldDescriptor, FieldOptions, FieldRow, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { readUntrustedValue } from './amounts'
import type { OnLoadAPICall } from './onLoadCall'
import { holdsIdempotencyKey } from './idempotencyKey'
import { startsAutomatically } from './paymentSteps'
import { filledByBank } from './filledByBank'
import type { PaymentPage } from './types'

/** The values that a screen has before the user types. */
export type KnownValues = Readonly<{
  /** The values of a saved record. They fill all fields of their names, since a choice may hide the first one. */
  record?: SavedData
  /** Values for the first field of each name. They take precedence over the record's. */
  response?: SavedData
  /** The same from an untrusted source, such as a message. They fill only fields that the user sees and can change. */
  suggested?: SavedData
  /** The data in which the fields' own paths are read. These values take precedence over `response`. */
  responseBindFromObject?: SavedData
  /** Values for the lines of the field that shows the details of an earlier payment. */
  details?: SavedData
  /** Other lines for that field, each with its value. The field also sends these values. */
  lines?: readonly ReceiptDetail[]
  /** Latitude and longitude, separated by a space. */
  geoLocation?: string
  /** The answer to the call that the page sends when it opens. */
  loadResponse?: unknown
  /** The idempotency key. Fields for it get no other value. */
  requestTransactionId?: string
}>

/** Returns the app's own value for a path: the user's name, location or account. */
function appValue(path: string, { geoLocation }: KnownValues): unknown {
  if (path === 'userIdentifier') return AppCache.get('LOGINUSERNAME')
  if (path.includes('geoLocation')) return geoLocation
  return /UserAccount|AccountIdentifier/.test(path) ? getValueUsingKey(path, userAccount()?.data) : undefined
}

/** The text of a line: the value from `details`, or else the one that the line has already. */
function lineText(details: SavedData | undefined, { value = '', display }: ReceiptDetail) {
  const found = readOwn(details, value)
  return isEmpty(found) ? display : wordsOf(found)
}

/** The values that the lines send, by name. If a line shows another text than it sends, that is sent as "mobileLabel". */
const lineValues = (lines: readonly ReceiptDetail[]): SavedData =>
  Object.assign(
    {},
    ...lines
      .map((line) => ({ value: '', sent: line.display, ...line }))
      // A missing note shows "-", but has no value.
      .filter(({ sent }) => !isEmpty(sent))
      .map(({ value, display, sent }) => ({
        ...(display !== wordsOf(sent) && { [`${value}Label`]: display }),
        [value]: sent,
      })),
  )

type ChangeOptions = (field: FieldDescriptor) => FieldOptions
type FieldTest = (field: FieldDescriptor) => boolean

/** Changes the options of all fields that match, or only of the first one. */
function changeFields(rows: readonly FieldRow[], which: 'all' | 'first', matches: FieldTest, change: ChangeOptions) {
  const found = rows.flatMap(({ row }) => row.filter(matches)).slice(0, which === 'first' ? 1 : undefined)
  return mapFields(rows, (field) => (found.includes(field) ? change(field) : {}))
}

/** Whether the user always sees the value that the field sends. */
export const showsValue: FieldTest = ({ input_type, options: { type, displayAsMask, isDependent } }) => {
  const { isTyped, selection } = inputTypes[input_type]
  const showsText = isTyped === true || selection === 'one'
  const isHidden = type === 'hidden' || type === 'password' || displayAsMask?.enabled
  // An OTP field shows dots, and some pages use it for a new PIN.
  return showsText && input_type !== 'otp' && !isHidden && !isDependent
}

/** Whether an untrusted value may fill the field, since the user can see and correct it. */
const acceptsUntrusted: FieldTest = (field) => showsValue(field) && !field.options.isDisabled

type NamedValues = readonly (readonly [name: string, value: unknown])[]

/** Fills each value into the fields with its name, if they match. A button keeps the value that its press stands for. */
const fillNamed = (
  rows: readonly FieldRow[],
  which: 'all' | 'first',
  values: NamedValues,
  matches: FieldTest = () => true,
  moreOptions: FieldOptions = {},
) =>
  values.reduce(
    (filled, [name, value]) =>
      changeFields(
        filled,
        which,
        (field) => field.options.name === name && field.input_type !== 'button' && matches(field),
        ({ input_type, options }) => ({ ...assignValue(input_type, options, value), ...moreOptions }),
      ),
    rows,
  )

const isPathToAnswer = (path = '') => /(^|[|{])loadResponse\b/.test(path)

/** The values that the page's own call has to bring, each with the name of its field. */
const mappedValues = (call: OnLoadAPICall | undefined, answer: unknown): NamedValues =>
  call?.keyMapping?.enabled
    ? (call.keyMapping.mappedKeyList ?? []).flatMap(({ key, map }) =>
        key && map ? [[key, getValueUsingKey(map, answer)] as const] : [],
      )
    : []

/** Empties the fields that the page's own call fills: if its answer lacks a value, the page's default doesn't replace it. */
const emptyLoaded = (rows: readonly FieldRow[], call: OnLoadAPICall | undefined) =>
  fillNamed(rows, 'all', mappedValues(call, undefined))

/**
 * Marks the amounts as unknown ("-") that the page's own call has to bring, until a value replaces the mark. If the call has
 * failed, the page's default doesn't count, since the user would pay it as if it were the bill's. Amounts that the user can
 * type, and prices, are left empty.
 */
export function markLoadedAmounts(rows: readonly FieldRow[], call: OnLoadAPICall | undefined, answer: unknown) {
  if (!call) return rows
  const loadedNames = mappedValues(call, answer).map(([name]) => name)
  const hasFailed = !judge(answer as ApiResponse | undefined).accepted
  const isUnknown: FieldTest = ({ options: { name = '', responseBindFrom, defaultValue } }) => {
    const isLoaded = loadedNames.includes(name) || isPathToAnswer(responseBindFrom)
    return requestKey(name) === 'amount' && isLoaded && (hasFailed || isEmpty(defaultValue))
  }
  const marked = changeFields(rows, 'all', isUnknown, (field) => ({
    ...assignValue(field.input_type, field.options, undefined),
    // A list of amounts doesn't contain "-", so it isn't chosen there.
    ...(!isAsked(field) && { defaultValue: '-', updatedValue: '-' }),
  }))
  return changeFields(
    marked,
    'all',
    ({ options }) => hasFailed && isPathToAnswer(options.amount?.responseBindFrom),
    ({ options }) => ({ amount: { ...options.amount, defaultValue: undefined } }),
  )
}

/** Marks the price of a quantity as unknown if none was found where the page reads it. It would count as 0. */
export const markMissingPrices = (rows: readonly FieldRow[]) =>
  changeFields(
    rows,
    'all',
    ({ options: { amount } }) => amount?.responseBindFrom !== undefined && isEmpty(amount.defaultValue),
    ({ options }) => ({ amount: { ...options.amount, defaultValue: '-' } }),
  )

/** Fills the answer to the call that a page sends when it opens into the fields that the call names. */
export const fillLoaded = (rows: readonly FieldRow[], call: OnLoadAPICall | undefined, answer: unknown) =>
  fillNamed(
    rows,
    'all',
    mappedValues(call, answer).filter(([, value]) => !isEmpty(value)),
  )

/** Fills in untrusted values. `isScanned` makes the bank validate them like typed ones. */
function fillUntrusted(rows: readonly FieldRow[], suggested: SavedData) {
  const values = Object.entries(suggested).map(([name, value]) => [name, readUntrustedValue(name, value)] as const)
  const fields = rows.flatMap(({ row }) => row)
  const isFilledByBank = filledByBank(fields, ({ options: { name = '' } }) => !isEmpty(readOwn(suggested, name)))
  return fillNamed(rows, 'first', values, (field) => acceptsUntrusted(field) && !isFilledByBank(field), {
    isScanned: true,
  })
}

/** A title may be the path of a value, such as a shop's name, which must not look like more lines of the app. */
export const findTitle = (title: string, known: SavedData) =>
  lineWithoutMarkup(wordsOf(getValueUsingKey(title, known))) || title

/** Any page of the bank. Payment pages have more to fill in. */
type FilledPage = PageConfiguration & Partial<Pick<PaymentPage, 'flow' | 'otpPage' | 'onLoadAPICall'>>

/** Fills all known values into a page, as defaults. Values that the user types take precedence. */
export function fillPage<Page extends FilledPage>(page: Page, known: KnownValues): Page {
  const {
    record = {},
    response = {},
    suggested = {},
    responseBindFromObject = {},
    details,
    lines,
    loadResponse,
  } = known
  const { flow, onLoadAPICall } = page
  const opened = emptyLoaded(page.page_field_configuration, onLoadAPICall)
  const rows = markLoadedAmounts(opened, onLoadAPICall, loadResponse)
  const isDetails: FieldTest = ({ input_type }) => input_type === 'transaction-details'
  const withDetails = changeFields(rows, 'first', isDetails, ({ input_type, options }) =>
    lines
      ? { details: lines, ...assignValue(input_type, options, lineValues(lines)) }
      : { details: options.details?.map((line) => ({ ...line, display: lineText(details, line) })) },
  )
  // A page that submits automatically shows no fields, so untrusted values are ignored.
  const withUntrusted =
    flow && startsAutomatically({ ...page, flow }) ? withDetails : fillUntrusted(withDetails, suggested)
  const withRecord = fillNamed(withUntrusted, 'all', Object.entries(record))
  const withResponse = fillNamed(withRecord, 'first', Object.entries(response))
  const bound = bindFields(withResponse, responseBindFromObject, (path) => appValue(path, known))
  const loaded = fillLoaded(markMissingPrices(bound), onLoadAPICall, loadResponse)
  return {
    ...page,
    page_title: findTitle(page.page_title, responseBindFromObject),
    page_field_configuration: changeFields(loaded, 'all', holdsIdempotencyKey, ({ input_type, options }) =>
      assignValue(input_type, options, known.requestTransactionId),
    ),
  }
}
