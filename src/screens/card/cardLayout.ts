import { cardLists } from '@/core/constants'
import { readBalanceWidget } from '@/core/records/balanceWidget'
import type { BalanceWidgetLayout } from '@/core/records/balanceWidget'
import { readServiceCategories, readServiceItems } from '@/core/records/services'
import type { ServiceItem } from '@/core/records/services'
import { readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readData, readFlag, readList, readRecord, readText, readValue } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'
import { formatNumber, readAmount } from '@/store/bindings'

const fetchUrl = readRecord({ URL: readText, method: readText })
const picture = { enabled: readFlag, default: readFlag, url: readText }

/** The bank's configuration of the card's page. A text may be a record with one text for each language. */
const layout = {
  page_title: readAny,
  cardConfig: readRecord({
    enabled: readFlag,
    showLogo: readRecord(picture),
    /** `value` is a key of the card's record. */
    displayFields: readList(readRecord({ title: readAny, value: readText })),
  }),
  cardFetchUrl: fetchUrl,
  noRecord: readRecord({ image: readRecord(picture), message: readAny }),
  action: readRecord({
    add: readRecord({ enabled: readFlag, label: readAny, screen_name: readText, page_id: readText }),
  }),
  tavcardService: readRecord({
    title: readAny,
    /** Tiles in a row. */
    columns: readText,
    dataList: readServiceItems,
    /** The last tile. */
    isMoreDetails: (value: unknown) => readServiceItems([value])?.[0],
  }),
  /** The search screen searches these. */
  serviceCategory: readServiceCategories,
}
const readOwnPart = readRecord(layout)

/** The bank configures the balance here as in any header. */
export type CardLayout = Read<typeof layout> & BalanceWidgetLayout
export const readCardLayout = (value: unknown): CardLayout => ({ ...readOwnPart(value), ...readBalanceWidget(value) })

/** The layout names the keys that are shown. */
export type Card = NonNullable<ReturnType<typeof readData>>
export const readCard = readData

/** The bank sends 0 if the user has no card. If the user has one, the bank may leave `LinkCard` out. */
const hasCard = ({ LinkCard }: Card) => LinkCard === null || LinkCard === undefined || Number(LinkCard) !== 0

/** The text of this key, in the user's language. */
export function cardText(card: Card, name = '') {
  const value = readOwn(card, name)
  return getTitle(readValue(value) ?? value)
}

/** The card's balance. If it can't be read, it is undefined, not 0. */
export function cardBalance(data: unknown) {
  const amount = readAmount(getValueUsingKey('VendorResponse.0.VendorBalance', data))
  return amount && formatNumber(amount)
}

/** What the page shows: the user's card, a button to add one, or nothing. */
export function cardView({ action }: CardLayout, card: Card | undefined) {
  if (card && hasCard(card)) return 'card'
  return card && action?.add?.enabled ? 'pairing' : 'none'
}

const PAGE_SIZE = 8

export function servicePages({ tavcardService: { dataList = [], isMoreDetails: more } = {} }: CardLayout) {
  const all = more?.visibility ? [...dataList, more] : dataList
  const visible = all.filter(({ enabled, visibility }) => enabled || visibility)
  return Array.from({ length: Math.ceil(visible.length / PAGE_SIZE) }, (_, page) =>
    visible.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
  )
}

/** The parameters of the service's screen; undefined if it has no screen. */
export function serviceParams({ screen_name, page_id = '' }: ServiceItem, { serviceCategory }: CardLayout) {
  if (isEmpty(screen_name)) return undefined
  if (screen_name === 'SearchScreen') return { serviceCategoriesData: serviceCategory }
  return screen_name === 'PassbookScreen' ? { page_id, componentType: cardLists.get(page_id) ?? '' } : { page_id }
}
