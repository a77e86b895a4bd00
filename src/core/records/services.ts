import { readAny, readFlag, readList, readLocalizedText, readRecord, readText, readValue } from '../values/readers'
import type { Read, Reader } from '../values/readers'
import { isRecord } from '../values/objects'

const readRaw: Reader<Readonly<Record<string, unknown>>> = (value) => (isRecord(value) ? value : undefined)

/** A service, menu entry or banner, with its name and the screen that it opens. */
const serviceItem = {
  /** Several ids are joined by "|". */
  externalId: readText,
  title: readLocalizedText,
  name: readLocalizedText,
  subTitle: readLocalizedText,
  /** A name for `resolveIcon`, or one for each language. */
  icon: readLocalizedText,
  /** A route name, also with "?key=value&…" after it, or one of the menu's own commands. */
  screen_name: readText,
  screenName: readText,
  page_id: readText,
  /** Passed unchanged to the screen that opens. */
  children: readList(readRaw),
  /** The KYC level that a customer needs. */
  userKycLevel: readText,
  enabled: readAny,
  visibility: readAny,
  sort_order: readText,
  display_order: readText,
  /** Only users with one of these values, joined by commas, at this path of the login's state see the item. */
  allowedUserKey: readText,
  allowedUserValue: readValue,
  servicePromotionTag: readRecord({ promotionTagText: readLocalizedText }),
  displayWalkthrough: readRecord({ enabled: readAny, message: readLocalizedText }),
  /** In the bottom menu: marks the screen that is open. */
  default: readAny,
  isLargeIcon: readFlag,
}
export type ServiceItem = Read<typeof serviceItem>
export const readServiceItems = readList(readRecord(serviceItem))

/** The bank's offers. `image` may be one picture for each language. Without `userType`, an offer is for all users. */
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
