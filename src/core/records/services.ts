import { readAny, readFlag, readList, readLocalizedText, readRecord, readText, readValue } from '../values/readers'
import type { Read, Reader } from '../values/readers'
import { isRecord } from '../values/objects'

const readRaw: Reader<Readonly<Record<string, unknown>>> = (value) => (isRecord(value) ? value : undefined)

/** One service, menu entry or banner: what it is called and where it leads. */
const serviceItem = {
  /** Several are joined by "|". */
  externalId: readText,
  title: readLocalizedText,
  name: readLocalizedText,
  subTitle: readLocalizedText,
  /** A name for `resolveIcon`, or one for each language. */
  icon: readLocalizedText,
  /** A route name that "?key=value&…" may follow, or one of the menu's own commands. */
  screen_name: readText,
  screenName: readText,
  page_id: readText,
  /** Handed to the opened screen as they are. */
  children: readList(readRaw),
  /** The level that a customer must have reached. */
  userKycLevel: readText,
  enabled: readAny,
  visibility: readAny,
  sort_order: readText,
  display_order: readText,
  /** Path into the state of the login, and the values there, joined by commas, that let the user see the item. */
  allowedUserKey: readText,
  allowedUserValue: readValue,
  servicePromotionTag: readRecord({ promotionTagText: readLocalizedText }),
  displayWalkthrough: readRecord({ enabled: readAny, message: readLocalizedText }),
  /** In the bottom menu: the screen that is open now. */
  default: readAny,
  isLargeIcon: readFlag,
}
export type ServiceItem = Read<typeof serviceItem>
export const readServiceItems = readList(readRecord(serviceItem))

/** An offer of the bank's, with a picture or one for each language. One without a user type is for everybody. */
export const readBanners = readList(readRecord({ ...serviceItem, image: readAny, userType: readText }))

const serviceCategory = {
  title: readLocalizedText,
  enabled: readAny,
  /** Tiles in a row. */
  columns: readText,
  sort_order: readText,
  dataList: readServiceItems,
}
export type ServiceCategory = Read<typeof serviceCategory>
export const readServiceCategories = readList(readRecord(serviceCategory))
