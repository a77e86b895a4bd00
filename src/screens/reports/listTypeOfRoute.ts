import { cardLists, Configuration, ReportComponentType } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { RouteParams } from '@/navigation/routes'

const type = ReportComponentType
const { passbook: pages } = Configuration

const requests: readonly string[] = [
  ...pages.PendingRequestList,
  ...pages.PendingRequestListForCSR,
  ...pages.PendingRequestListForAgent,
  ...pages.PendingRequestListForSA,
]

/** Pages that are always the same kind of list. */
const kinds = new Map<string, string>([
  ...cardLists,
  ...requests.map((page) => [page, type.COMPONENT_TYPE_PENDING_REQUESTLIST] as const),
  [pages.Notification, type.COMPONENT_TYPE_NOTIFICATION],
  [pages.listReminder, type.COMPONENT_TYPE_REMINDERLIST],
  [pages.FavouriteTransaction, type.COMPONENT_TYPE_FAVOURITELIST],
])

/** The kind of list that a route asks for. */
export const listTypeOfRoute = ({ page_id, componentType }: RouteParams['PassbookScreen']) =>
  kinds.get(asText(page_id ?? '')) ?? asText(componentType ?? type.COMPONENT_TYPE_PASSBOOK)
