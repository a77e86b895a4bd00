import { getValueUsingKey } from '../../core/paths'
import { readText } from '../../core/readers'
import { readOwn } from '../../core/values'
import { AppCache } from '../../store/preferences'
import { assignValue } from '../assignValue'
import { bindFields } from '../bindFields'
import type { ReceiptDetail } from '../receiptOptions'
import type { FieldDescriptor, FieldOptions, FieldRow, PageConfiguration, SavedData } from '../types'
import { userAccount } from '../userAccount'

/** What a screen knows before anybody types. */
export type Known = Readonly<{
  /** Values by the names of the fields. */
  response?: SavedData
  /** What the fields' own paths are read in; they win over `response`. */
  responseBindFromObject?: SavedData
  /** Lines for the field that shows the details of an earlier payment. */
  details?: SavedData
  /** Latitude and longitude, with a blank between them. */
  geoLocation?: string
  /** By which the bank may know a payment that is sent again. */
  requestTransactionId?: string
}>

/** What the app itself knows, by the path that asks for it. */
function ownValue(path: string, { geoLocation, requestTransactionId }: Known): unknown {
  if (path === 'userIdentifier') return AppCache.get('LOGINUSERNAME')
  if (path === 'requestTransactionId') return requestTransactionId
  if (path.includes('geoLocation')) return geoLocation
  return /UserAccount|AccountIdentifier/.test(path) ? getValueUsingKey(path, userAccount()?.data) : undefined
}

type Change = (field: FieldDescriptor) => FieldOptions

/** Changes the first field that fits. */
function changeFirst(rows: readonly FieldRow[], fits: (field: FieldDescriptor) => boolean, change: Change) {
  const first = rows.flatMap(({ row }) => row).find(fits)
  if (!first) return rows
  const changed = { ...first, options: { ...first.options, ...change(first) } }
  return rows.map(({ id, row }) => ({ id, row: row.map((field) => (field === first ? changed : field)) }))
}

const valueIn = (details: SavedData | undefined, { value = '', display }: ReceiptDetail) =>
  readText(readOwn(details, value)) ?? display

/** The page with all that is known of its values, as defaults. */
export function fillPage<Page extends PageConfiguration>(page: Page, known: Known): Page {
  const { response = {}, responseBindFromObject = {}, details } = known
  const withDetails = changeFirst(
    page.page_field_configuration,
    ({ input_type }) => input_type === 'transaction-details',
    ({ options }) => ({
      details: options.details?.map((line) => ({ ...line, display: valueIn(details, line) })),
    }),
  )
  const named = Object.entries(response).reduce(
    (rows, [name, value]) =>
      changeFirst(
        rows,
        ({ options }) => options.name === name,
        ({ input_type, options }) => assignValue(input_type, options, value),
      ),
    withDetails,
  )
  return {
    ...page,
    page_title: readText(getValueUsingKey(page.page_title, responseBindFromObject)) ?? page.page_title,
    page_field_configuration: bindFields(named, responseBindFromObject, (path) => ownValue(path, known)),
  }
}
