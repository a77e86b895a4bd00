import { readAny, readFlag, readList, readLocalizedText, readRecord, readText } from '../values/readers'
import type { Read } from '../values/readers'

const caption = {
  label: readAny,
  showCurrency: readFlag,
  /** "prefix" or "postfix": where the currency stands beside the caption. */
  currencyPosition: readText,
  /** The pouch to show; all money without one. */
  pouchExternalId: readText,
}
const balance = {
  ...caption,
  enabled: readFlag,
  title: readAny,
  showUserName: readFlag,
  buttonLabel: readAny,
  /** Whether the amount stands there at once, hidden, in place of a button that asks for it. */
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

/** What the bank wants to see in the balance header. Texts may be records by language. */
export type BalanceWidgetLayout = Read<typeof layout>
export type BalanceCaptionOptions = Read<typeof caption>
export type BalanceShortcut = Read<typeof shortcut>
export const readBalanceWidget = readRecord(layout)
