import type { HistoryRow, ServiceName } from '@/core/records/serviceNames'
import type { ReportFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import type { listRequest } from '@/banking/report/listRequest'
import type { RowActions } from '@/banking/report/rowActions'
import { closeScreens, isUnplanned } from '@/navigation/navigator'
import type { RequestArguments } from '@/store/actions'
import type { MenuButtonProps } from '@/components/toolbar/toolbarButtons'
import type { AddButton } from '@/widgets/report/ReportList'

type Data = Readonly<Record<string, unknown>>

/**
 * Closes all screens above home, but not its side menu. If a message or a link has opened the list, closes only the list,
 * since a half-filled form may lie below.
 */
export const toFirst = () => closeScreens(isUnplanned() ? 1 : Infinity)

/** Removes the filter from the page. */
export const withoutFilter = (layout: ReportLayout): ReportLayout => ({
  ...layout,
  categories: [],
  customFields: [],
  showsCustomFields: false,
  summary: { duration: false, status: false },
})

/** The settings of one list screen. `listTypes.ts` has those that all lists of a type share. */
export type ListPreset = Readonly<{
  /** One of `ReportComponentType`, or any other text. */
  type: string
  /** Replaces the page's title. */
  title?: string
  /** The owner of the records. By default, the logged-in user. */
  user?: string
  /** Replaces the bank's page, which then only tells whether the bank offers the list. */
  layout?: ReportLayout
  /** Changes the page, for example removes its filter. */
  adapt?: (layout: ReportLayout) => ReportLayout

  /** The first request, if another screen gives it. The filter starts with its values. */
  opener?: RequestArguments<'GET_API_RESPONSE_NEW'>[0] & { request: Data }
  /** The icon of the filter's button. */
  filterIcon?: MenuButtonProps['rightIcon']
  /** The first state of the filter. By default, that of the page. */
  first?: (layout: ReportLayout) => ReportFilter
  /** Builds the request, by default that of the passbook. Returns nothing if a field of the filter has an error. */
  request?: typeof listRequest
  /** The list is loaded by GET, without a request body. */
  isRead?: true
  /** If the page has no address, it lists the user's transactions. */
  isHistory?: true
  /** Reads the rows of an answer. By default, `listTypes.ts` says where they are. */
  rows?: (answer: unknown, layout: ReportLayout) => readonly HistoryRow[]
  /** Opening the list marks the newest notice as read. */
  marksRead?: true
  /** The names of the services in the rows. By default, those of the page's filter. */
  serviceNames?: readonly ServiceName[]

  /** The filter after "Clear". By default, it is empty. */
  clear?: (layout: ReportLayout) => ReportFilter
  actions: (layout: ReportLayout) => RowActions
  /** The button below the rows. By default, that of the page. */
  add?: (layout: ReportLayout, rows: readonly HistoryRow[]) => AddButton | undefined
  /** What Back does. */
  leave: () => void
}>
