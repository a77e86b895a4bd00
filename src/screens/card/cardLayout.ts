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

/** What the bank wants to see of a card. Texts may be records by language. */
const layout = {
  page_title: readAny,
  cardConfig: readRecord({
    enabled: readFlag,
    showLogo: readRecord(picture),
    /** Each names a member of the card's record. */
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
    /** Stands behind all others. */
    isMoreDetails: (value: unknown) => readServiceItems([value])?.[0],
  }),
  /** What a search goes through. */
  serviceCategory: readServiceCategories,
}
const readOwnPart = readRecord(layout)

/** The balance stands in it as in any header. */
export type CardLayout = Read<typeof layout> & BalanceWidgetLayout
export const readCardLayout = (value: unknown): CardLayout => ({ ...readOwnPart(value), ...readBalanceWidget(value) })

/** Members by the names that the layout gives. */
export type Card = NonNullable<ReturnType<typeof readData>>
export const readCard = readData

/** The bank says 0 to whoever has none, and need not say anything else. */
const hasCard = ({ LinkCard }: Card) => LinkCard === null || LinkCard === undefined || Number(LinkCard) !== 0

/** What the record says under this name. */
export function cardText(card: Card, name = '') {
  const value = readOwn(card, name)
  return getTitle(readValue(value) ?? value)
}

/** What lies on the card; nothing if that can't be read, which isn't 0. */
export function cardBalance(data: unknown) {
  const amount = readAmount(getValueUsingKey('VendorResponse.0.VendorBalance', data))
  return amount && formatNumber(amount)
}

/** What the page is about: the user's card, a way to add one, or nothing. */
export function cardView({ action }: CardLayout, card: Card | undefined) {
  if (card && hasCard(card)) return 'card'
  return card && action?.add?.enabled ? 'pairing' : 'none'
}

const PAGE = 8

/** The services, as many to a page as can be taken in at a glance. */
export function servicePages({ tavcardService: { dataList = [], isMoreDetails: more } = {} }: CardLayout) {
  const all = more?.visibility ? [...dataList, more] : dataList
  const shown = all.filter(({ enabled, visibility }) => enabled || visibility)
  return Array.from({ length: Math.ceil(shown.length / PAGE) }, (_, page) =>
    shown.slice(page * PAGE, (page + 1) * PAGE),
  )
}

/** What a service's screen is opened with; nothing for one that has none. */
export function serviceParams({ screen_name, page_id = '' }: ServiceItem, { serviceCategory }: CardLayout) {
  if (isEmpty(screen_name)) return undefined
  if (screen_name === 'SearchScreen') return { serviceCategoriesData: serviceCategory }
  return screen_name === 'PassbookScreen' ? { page_id, componentType: cardLists.get(page_id) ?? '' } : { page_id }
}
