import { ReportComponentType } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import type { HistoryRow } from '@/core/records/serviceNames'
import { isRecord, readOwn } from '@/core/values/objects'

const type = ReportComponentType

type ListType = Readonly<{
  /** The kind of request. */
  body: 'history' | 'notifications' | 'requests'
  /** The path to the rows in the answer's `data`. */
  rows: string
}>

const history: ListType = { body: 'history', rows: 'TransactionHistoryList' }
const ofCard = 'VendorResponse[0].VendorTransactionHistory[0]'

const listTypes: Readonly<Record<string, ListType>> = {
  [type.COMPONENT_TYPE_NOTIFICATION]: { body: 'notifications', rows: 'VendorNotificationList' },
  [type.COMPONENT_TYPE_PENDING_REQUESTLIST]: { body: 'requests', rows: 'PendingRequestList' },
  [type.COMPONENT_TYPE_TABLE_TRN_LIST]: { body: 'history', rows: `${ofCard}.TransTypeUser` },
  [type.COMPONENT_TYPE_TABLE_STMT_INQ]: { body: 'history', rows: `${ofCard}.transTypeTab_out.TransTypeUser` },
}

/** How a kind of list is requested and read. How its rows look is in `src/widgets/report/rowTable.tsx`. */
export const listTypeOf = (componentType: string) =>
  (readOwn(listTypes, componentType) as ListType | undefined) ?? history

/** Reads the rows of a list from its answer. */
export function readListRows(componentType: string, answer: unknown): readonly HistoryRow[] {
  const rows = getValueUsingKey(`data.${listTypeOf(componentType).rows}`, answer)
  return Array.isArray(rows) ? rows.filter(isRecord) : []
}
