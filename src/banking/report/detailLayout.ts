import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { findText } from '@/localisation/strings'
import { bindField } from '@/forms/page/bindFields'
import { comparedEntry } from '@/forms/page/comparedEntry'
import { mapFields } from '@/forms/page/mapFields'
import { readOnLoadAPICall } from '../payment/onLoadCall'
import { parseResponse } from '@/forms/page/parseResponse'
import { placeValue } from '@/forms/page/placeValue'
import { readUtilities } from '@/forms/options/receiptOptions'
import type { FieldDescriptor, FieldRow, SavedData } from '@/forms/page/types'

const readRows: Reader<readonly FieldRow[]> = (value) =>
  Array.isArray(value) && value.length > 0 ? parseResponse(value).page_field_configuration : undefined

const displayTitle = {
  enabled: readAny,
  classname: readText,
  bindBasedOn: readText,
  /** If the title is one of these, it is read at another path. */
  bindBasedOnCondition: readRecord({
    enabled: readAny,
    listOfExternalIds: readList(readText),
    bindBasedOn: readText,
  }),
}

const displayStatus = {
  enabled: readFlag,
  /** "top", "middle" or "bottom". */
  position: readText,
  keyParam: readText,
  /** Values are compared without conversion: the number 1 isn't the text "1". */
  statusList: readList(readRecord({ keyValue: readAny, value: readText, classname: readText })),
}
export type DisplayStatus = Read<typeof displayStatus>

const section = { enabled: readFlag, classname: readText, fieldConfiguration: readRows }

const detail = {
  header_configuration: readRecord({ ...section, displayTitle: readRecord(displayTitle) }),
  body_configuration: readRecord({
    from: readRecord(section),
    to: readRecord(section),
    displayStatus: readRecord(displayStatus),
  }),
  footer_configuration: readRecord({
    ...section,
    buttons: readList(readRecord({ label: readText, screen_name: readText })),
    utilities: readUtilities,
  }),
  onLoadAPICall: readOnLoadAPICall,
}
export type TransactionDetailLayout = Read<typeof detail>

/** Reads a page about one record, with its texts in the user's language. */
export const readDetailLayout = readRecord(detail)

/** The data that a field reads: an entry of a list, if the field names one, or else all of it. */
function sourceOf({ options }: FieldDescriptor, context: SavedData): SavedData {
  const { compareWith } = options
  const found = typeof compareWith === 'object' ? comparedEntry(compareWith, context) : undefined
  return found ? (Object(found.entry) as SavedData) : context
}

/** Fills the values of the record into the fields. */
export const bindDetail = (rows: readonly FieldRow[], context: SavedData, userIdentifier: string) =>
  mapFields(rows, (field) =>
    bindField(field, sourceOf(field, context), (path) => (path === 'userIdentifier' ? userIdentifier : undefined)),
  )

function isFromAnswer({ options: { responseBindFrom, compareWith } }: FieldDescriptor) {
  const paths = [responseBindFrom, typeof compareWith === 'object' ? compareWith.listKey : undefined]
  return paths.some((path) => path?.includes('loadResponse'))
}

/** The fields while the bank's answer is missing. They have no currency, since an unknown amount would look like 0. */
export const withoutAnswer = (rows: readonly FieldRow[]) =>
  mapFields(rows, (field) => (isFromAnswer(field) ? { showCurrency: false } : {}))

type Title = NonNullable<TransactionDetailLayout['header_configuration']>['displayTitle']

/** Returns the title, and the data with the title added: beside its value, with "Label" after the same name. */
export function titleIn(context: SavedData, { bindBasedOn, bindBasedOnCondition = {} }: NonNullable<Title> = {}) {
  const read = (path: string | undefined) => {
    const value = getValueUsingKey(path, context)
    return isEmpty(value) ? '' : asText(value)
  }
  const { enabled, listOfExternalIds = [], bindBasedOn: other } = bindBasedOnCondition
  const usual = read(bindBasedOn)
  const isListed = listOfExternalIds.some((id) => usual !== '' && id.toLowerCase() === usual.toLowerCase())
  const path = enabled !== false && isListed ? other : bindBasedOn
  const value = read(path)
  const title = (value && (findText(`passbookview.${value}`) ?? value)) || '-'
  return { title, context: path ? placeValue(context, `${path}Label`, title) : context }
}
