import type { HistoryRow, ServiceName } from '@/core/records/serviceNames'
import type { ReportFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import type { listRequest } from '@/banking/report/listRequest'
import type { RowActions } from '@/banking/report/rowActions'
import { closeScreens, frontOpening } from '@/navigation/navigator'
import type { RequestArguments } from '@/store/actions'
import type { AddButton } from '@/widgets/report/ReportList'

type Data = Readonly<Record<string, unknown>>

/** To home, or to the side menu if that led here. A link or a message may have covered a half-filled form: back to that. */
export function toFirst() {
  const { needsConsent, isFromForm } = frontOpening() ?? {}
  closeScreens(needsConsent || isFromForm ? 1 : Infinity)
}

/** The list as it is, without a way to narrow it down. */
export const onlyRows = (layout: ReportLayout): ReportLayout => ({
  ...layout,
  categories: [],
  customFields: [],
  showsCustomFields: false,
  summary: { duration: false, status: false },
})

/** What one screen of records has of its own. What all lists of a kind share stands in `listTypes.ts`. */
export type ListPreset = Readonly<{
  /** One of `ReportComponentType`, or any other text. */
  type: string
  /** In place of the page's own. */
  title?: string
  /** Whose records these are; the user's own, unless given. */
  user?: string
  /** What the screen makes of the page, such as one without a filter. */
  adapt?: (layout: ReportLayout) => ReportLayout

  /** The first call, as another screen gave it. It also says what is chosen in the filter. */
  opener?: RequestArguments<'GET_API_RESPONSE_NEW'>[0] & { request: Data }
  /** What is chosen and filled in at first, if the screen knows better than the page. */
  first?: (layout: ReportLayout) => ReportFilter
  /** What the bank is asked for; that of the passbook, unless given. Nothing while a field isn't filled in rightly. */
  request?: typeof listRequest
  /** The list is read from its address, and nothing is sent. */
  isRead?: true
  /** A page without an address lists the user's transactions. */
  isHistory?: true
  /** The rows of an answer, if their place isn't that of their kind. */
  rows?: (answer: unknown, layout: ReportLayout) => readonly HistoryRow[]
  /** To see the newest notice here is to have read it. */
  marksRead?: true
  /** Names for the services in the rows; those in the page's filter, unless given. */
  serviceNames?: readonly ServiceName[]

  /** What "Clear" makes of the filter; nothing chosen and nothing filled in, unless given. */
  clear?: (layout: ReportLayout) => ReportFilter
  actions: (layout: ReportLayout) => RowActions
  /** The button below the rows; that of the page, unless given. */
  add?: (layout: ReportLayout, rows: readonly HistoryRow[]) => AddButton | undefined
  /** Where Back leads. */
  leave: () => void
}>
