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

/** The list types of certain pages. They replace the type in the route. */
const typesByPage = new Map<string, string>([
  ...cardLists,
  ...requests.map((page) => [page, type.COMPONENT_TYPE_PENDING_REQUESTLIST] as const),
  [pages.Notification, type.COMPONENT_TYPE_NOTIFICATION],
  [pages.listReminder, type.COMPONENT_TYPE_REMINDERLIST],
  [pages.FavouriteTransaction, type.COMPONENT_TYPE_FAVOURITELIST],
])

/** The list type of a route. */
export const listTypeOfRoute = ({ page_id, componentType }: RouteParams['PassbookScreen']) =>
  typesByPage.get(asText(page_id ?? '')) ?? asText(componentType ?? type.COMPONENT_TYPE_PASSBOOK)
