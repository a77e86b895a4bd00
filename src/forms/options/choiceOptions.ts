import { readAny, readEither, readFlag, readList, readRecord, readText, readValue } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'

/** All values of a label, for the open list. A symbol keeps them out of the request. */
export const ALL_VALUES = Symbol('all values')

/** Marks a record of the bank. Its label is data, such as the name of a shop, and not a text of the page. */
export const IS_RECORD = Symbol('is record')

/** One entry of a list, with everything that the bank has sent with it: the request contains all of it. */
export type ChoiceItem = Readonly<Record<string, unknown> & { [ALL_VALUES]?: readonly unknown[]; [IS_RECORD]?: true }>
export const readItem: Reader<ChoiceItem> = (value) => (isRecord(value) ? value : undefined)
export const readItems = readList(readItem)

/** The value that an item needs at this path. "|" separates several allowed values. */
const filterCondition = { key: readText, value: readValue }
export type FilterCondition = Read<typeof filterCondition>
export const readFilter = readList(readRecord(filterCondition))

/** A member of the body of a request for a list. */
const requestEntry = { key: readText, value: readText, isFromSelected: readFlag }
export type RequestEntry = Read<typeof requestEntry>

/** A part of the label of the type "withMultipleValue". */
const labelColumn = {
  title: readText,
  value: readText,
  displayInSelect: readAny,
  isHighLight: readFlag,
  showCurrency: readFlag,
  currencyPosition: readText,
}
export type LabelColumn = Read<typeof labelColumn>

/** A line of a card in a list. */
const displayColumn = {
  label: readText,
  value: readText,
  image: readText,
  isHighlight: readFlag,
  showCurrency: readFlag,
  currencyPosition: readText,
  isDisplayNumberFormat: readRecord({ enabled: readFlag }),
  isHide: readFlag,
  displaySelected: readFlag,
  valueSendInAPI: readFlag,
}
export type DisplayColumn = Read<typeof displayColumn>

/** The request for a list, and how to read its entries. */
const externalURL = {
  URL: readText,
  method: readText,
  request: readList(readRecord(requestEntry)),
  listKey: readText,
  /** The spelling in wallet fields. */
  listkey: readText,
  label: readEither(readText, readList(readRecord(labelColumn))),
  value: readText,
  image: readText,
  isFromLanguageConstant: readText,
  displayResponse: readList(readRecord(displayColumn)),
  filter: readFilter,
}
export type ExternalURL = Read<typeof externalURL>
export const readExternalURL = readRecord(externalURL)

/** A request that a choice starts, for the list of another field. */
export const changeCall = {
  onChangeURL: readText,
  changeMethod: readText,
  changeRequest: readList(readRecord(requestEntry)),
  /** Name of the field that gets the list. */
  setOptionsIn: readText,
  /** Names of fields, and the paths of their new values, both joined by "|". */
  changeBindIn: readText,
  changeResponseField: readText,
}

const listedChangeCall = {
  ...changeCall,
  request: readList(readRecord(requestEntry)),
  label: readText,
  value: readText,
  image: readText,
  listKey: readText,
}
export type ChangeCall = Read<typeof listedChangeCall>
export const readChangeCalls = readList(readRecord(listedChangeCall))
