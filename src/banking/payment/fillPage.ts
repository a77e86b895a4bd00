import { plainWords } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { isRecord, readOwn } from '@/core/values/objects'
import { getTitle, wordsOf } from '@/localisation/localised'
import { AppCache } from '@/store/preferences'
import { assignValue } from '@/forms/page/assignValue'
import { bindFields } from '@/forms/page/bindFields'
import { inputTypes } from '@/forms/page/inputTypes'
import { mapFields } from '@/forms/page/mapFields'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { FieldDescriptor, FieldOptions, FieldRow, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { readUntrustedValue } from './amounts'
import type { OnLoadAPICall } from './onLoadCall'
import { holdsIdempotencyKey } from './idempotencyKey'
import { startsAutomatically } from './paymentSteps'
import { filledByBank } from './filledByBank'
import type { PaymentPage } from './types'

/** What a screen knows before anybody types. */
export type KnownValues = Readonly<{
  /** Values by the names of the fields. */
  response?: SavedData
  /** The same from somebody who may mean harm: only what the user sees and can change takes it. */
  suggested?: SavedData
  /** What the fields' own paths are read in; they win over `response`. */
  responseBindFromObject?: SavedData
  /** Lines for the field that shows the details of an earlier payment. */
  details?: SavedData
  /** The lines themselves, each with its value. The field sends these values, too. */
  lines?: readonly ReceiptDetail[]
  /** Latitude and longitude, with a blank between them. */
  geoLocation?: string
  /** The answer to the page's own call. */
  loadResponse?: unknown
  /** By which the bank may know what is sent again. Nothing else fills a field for it. */
  requestTransactionId?: string
}>

/** What the app itself knows, by the path that asks for it. */
function appValue(path: string, { geoLocation }: KnownValues): unknown {
  if (path === 'userIdentifier') return AppCache.get('LOGINUSERNAME')
  if (path.includes('geoLocation')) return geoLocation
  return /UserAccount|AccountIdentifier/.test(path) ? getValueUsingKey(path, userAccount()?.data) : undefined
}

function valueIn(details: SavedData | undefined, { value = '', display }: ReceiptDetail) {
  const found = readOwn(details, value)
  return isEmpty(found) ? display : wordsOf(found)
}

/** The values of the lines, by their names. What is read in place of one goes along as in a payment: "mobileLabel". */
const valuesOf = (lines: readonly ReceiptDetail[]): SavedData =>
  Object.assign(
    {},
    ...lines
      .map((line) => ({ value: '', sent: line.display, ...line }))
      // The "-" of a missing note is none.
      .filter(({ sent }) => !isEmpty(sent))
      .map(({ value, display, sent }) => ({
        ...(display !== wordsOf(sent) && { [`${value}Label`]: display }),
        [value]: sent,
      })),
  )

type ChangeOptions = (field: FieldDescriptor) => FieldOptions
type FieldTest = (field: FieldDescriptor) => boolean

/** Changes those fields that fit, or only the first of them. */
function changeFields(rows: readonly FieldRow[], which: 'all' | 'first', matches: FieldTest, change: ChangeOptions) {
  const found = rows.flatMap(({ row }) => row.filter(matches)).slice(0, which === 'first' ? 1 : undefined)
  return mapFields(rows, (field) => (found.includes(field) ? change(field) : {}))
}

/** A field that always shows what it sends. */
export const showsValue: FieldTest = ({ input_type, options: { type, displayAsMask, isDependent } }) => {
  const { isTyped, holds } = inputTypes[input_type]
  const showsText = isTyped === true || holds === 'choice'
  const isHidden = type === 'hidden' || type === 'password' || displayAsMask?.enabled
  // The cells of a code show dots, and a new PIN may be typed there.
  return showsText && input_type !== 'otp' && !isHidden && !isDependent
}

/** The user can mend what somebody has suggested. */
const acceptsUntrusted: FieldTest = (field) => showsValue(field) && !field.options.isDisabled

type NamedValues = readonly (readonly [name: string, value: unknown])[]

/** Gives values to the fields of these names, if they fit. */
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
        (field) => field.options.name === name && matches(field),
        ({ input_type, options }) => ({ ...assignValue(input_type, options, value), ...moreOptions }),
      ),
    rows,
  )

/** Puts what the answer to the page's own call says into the fields that it names. */
export function fillLoaded(rows: readonly FieldRow[], call: OnLoadAPICall | undefined, answer: unknown) {
  const { enabled, mappedKeyList = [] } = call?.keyMapping ?? {}
  const values = mappedKeyList.map(({ key = '', map = '' }) => [key, getValueUsingKey(map, answer)] as const)
  const found = values.filter(([key, value]) => enabled && key !== '' && !isEmpty(value))
  return fillNamed(rows, 'all', found)
}

/** The bank is asked about what somebody has suggested, as about a typed value. */
function fillUntrusted(rows: readonly FieldRow[], suggested: SavedData) {
  const values = Object.entries(suggested).map(([name, value]) => [name, readUntrustedValue(name, value)] as const)
  const fields = rows.flatMap(({ row }) => row)
  const isFilledByBank = filledByBank(fields, ({ options: { name = '' } }) => !isEmpty(readOwn(suggested, name)))
  return fillNamed(rows, 'first', values, (field) => acceptsUntrusted(field) && !isFilledByBank(field), {
    isScanned: true,
  })
}

/** Any page of the bank's. One that moves money has more to fill in. */
type FilledPage = PageConfiguration & Partial<Pick<PaymentPage, 'flow' | 'otpPage' | 'onLoadAPICall'>>

/** The page with all that is known of its values, as defaults. What was typed stands over them. */
export function fillPage<Page extends FilledPage>(page: Page, known: KnownValues): Page {
  const { response = {}, suggested = {}, responseBindFromObject = {}, details, lines, loadResponse } = known
  const { flow, page_field_configuration: rows } = page
  const isDetails: FieldTest = ({ input_type }) => input_type === 'transaction-details'
  const withDetails = changeFields(rows, 'first', isDetails, ({ input_type, options }) =>
    lines
      ? { details: lines, ...assignValue(input_type, options, valuesOf(lines)) }
      : { details: options.details?.map((line) => ({ ...line, display: valueIn(details, line) })) },
  )
  // Nobody sees the fields of a page that sends itself.
  const withUntrusted =
    flow && startsAutomatically({ ...page, flow }) ? withDetails : fillUntrusted(withDetails, suggested)
  const withResponse = fillNamed(withUntrusted, 'first', Object.entries(response))
  const bound = bindFields(withResponse, responseBindFromObject, (path) => appValue(path, known))
  const loaded = fillLoaded(bound, page.onLoadAPICall, loadResponse)
  const title = getValueUsingKey(page.page_title, responseBindFromObject)
  const found = readText(isRecord(title) ? getTitle(title) : title)
  return {
    ...page,
    page_title: found === undefined ? page.page_title : oneLine(plainWords(found)),
    page_field_configuration: changeFields(loaded, 'all', holdsIdempotencyKey, ({ input_type, options }) =>
      assignValue(input_type, options, known.requestTransactionId),
    ),
  }
}
