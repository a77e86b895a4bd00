import {
  readAny,
  readEither,
  readFlag,
  readList,
  readLocalizedText,
  readRecord,
  readText,
  readType,
  readValue,
} from '@/core/values/readers'
import type { Read } from '@/core/values/readers'

const mapping = {
  /** "" is for records without a value there. */
  key: readEither(readValue, readType),
  label: readLocalizedText,
  icon: readText,
  color: readText,
}

/** The sign before or behind an amount that shows whether money came in or went out. The key is compared exactly. */
const mark = { key: readAny, icon: readText, iconPosition: readText, color: readText }

const cell = {
  /** One of `ListItemType`. Without a type, the cell above uses this place, too. */
  type: readText,
  label: readLocalizedText,
  /** Paths into the row, joined by "|". */
  value: readText,
  mapping: readList(readRecord(mapping)),
  /** The bank's spelling. */
  considerFromDisctionary: readFlag,
  format: readText,
  className: readText,
  fontSize: readText,
  color: readText,
  fontStyle: readList(readAny),
  iconWidth: readText,
  iconHeight: readText,
  showCurrency: readFlag,
  currencyPosition: readText,
  showCRDR: readRecord({ enabled: readFlag, parameter: readText, mapping: readList(readRecord(mark)) }),
  labelNumOfLines: readText,
  valueNumOfLines: readText,
}
export type ListCellConfig = Read<typeof cell>

const words = {
  label: readText,
  fontSize: readText,
  color: readText,
  fontStyle: readList(readAny),
  className: readText,
}

/** The last tile, for adding a record. */
const addTile = {
  enabled: readFlag,
  screen_name: readText,
  /** "card" draws a shadow. */
  type: readText,
  title: readRecord(words),
  value: readRecord(words),
  icon: readText,
  iconWidth: readText,
  iconHeight: readText,
  iconColor: readText,
  iconPosition: readText,
  showBorder: readRecord({ enabled: readFlag, borderType: readText, borderColor: readText }),
}
export type AddTileOptions = Read<typeof addTile>

/** A list of records on a page, and the request for it. */
export const recordListOptions = {
  listKey: readText,
  field_list: readList(readRecord(cell)),
  /** Widths of the cells of a line, such as "70%". */
  itemNumColumns: readList(readText),
  /** How many records stand side by side. */
  numberOfColumns: readText,
  withCard: readFlag,
  groupBy: readRecord({ enabled: readFlag, responseParam: readText, type: readText, formatDate: readText }),
  action: readRecord({ add: readRecord(addTile) }),
}

/** The card of a coupon. */
export const couponOptions = {
  showLogo: readRecord({ enabled: readFlag, responseBindFrom: readText }),
  columns: readText,
  displayFields: readList(readRecord({ value: readText, showCurrency: readFlag, isDecimal: readFlag })),
}
