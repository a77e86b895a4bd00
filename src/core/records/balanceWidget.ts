import { readAny, readFlag, readList, readLocalizedText, readRecord, readText } from '../values/readers'
import type { Read } from '../values/readers'

const caption = {
  label: readAny,
  showCurrency: readFlag,
  /** "prefix" or "postfix": shows the currency before or after the caption. */
  currencyPosition: readText,
  /** The pouch whose balance is shown. Without one, it is the sum of all money. */
  pouchExternalId: readText,
}
const balance = {
  ...caption,
  enabled: readFlag,
  title: readAny,
  showUserName: readFlag,
  buttonLabel: readAny,
  /** Shows the masked amount at once. Otherwise, a button loads it. */
  isDirectShow: readFlag,
  balanceFetchUrl: readRecord({ method: readText, URL: readText }),
}
const shortcut = {
  enabled: readFlag,
  page_id: readText,
  screen_name: readText,
  icon: readLocalizedText,
  label: readAny,
}

const layout = {
  showBalance: readRecord(balance),
  viewBalance: readRecord({
    ...balance,
    /** "left", "center" or "right"; without one, the balance takes the whole width. */
    position: readText,
  }),
  showOtherBalances: readRecord({ enabled: readFlag, category: readList(readRecord(caption)) }),
  leftService: readRecord(shortcut),
  rightService: readRecord(shortcut),
}

/** The bank's configuration of the balance header. Texts may be records by language. */
export type BalanceWidgetLayout = Read<typeof layout>
export type BalanceCaptionOptions = Read<typeof caption>
export type BalanceShortcut = Read<typeof shortcut>
export const readBalanceWidget = readRecord(layout)
