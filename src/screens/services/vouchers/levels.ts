import { readList, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { toDecimal } from '@/core/money/amounts'
import { isRecord, parseArray } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { parseLocale } from '@/localisation/localised'
import type { RouteParams } from '@/navigation/routes'
import { ApiEndpoints } from '@/network/endpoints'

/** What a level was opened with. */
export type Level = RouteParams['ServiceListScreenV2']

const category = {
  id: readText,
  categoryName: readText,
  roundIcon: readText,
  grayIcon: readText,
  whiteIcon: readText,
  logoIcon: readText,
  externalId: readText,
  serviceId: readText,
}
export type Category = Read<typeof category>
const readCategories = readList(readRecord(category))

/** The bank's own record: all of it goes to the page where the product is bought. */
export type Product = Readonly<Record<string, unknown>>

export const isTelevision = ({ externalId = '' }: Level) => externalId.trim() === 'TV_SUBSCRIPTION'

/** Vouchers begin at 0, television at 1. */
export const stepOf = (level: Level) => level.stepIndex ?? (isTelevision(level) ? 1 : 0)

/** Here stand the products, and above them categories. */
export const LAST_STEP = 3

export function categoryPath(level: Level) {
  const { page_id = ApiEndpoints.getEvoucherMasterCategory, parentId = '0' } = level
  const rest = isTelevision(level) ? 'serviceType=2' : 'page=0&perpage=50'
  return `${page_id.trim()}?parentId=${encodeURIComponent(parentId)}&${rest}`
}

export const categoriesOf = (answer: unknown) => readCategories(parseLocale(getValueUsingKey('data', answer))) ?? []

/** The cheapest first. */
export const productsOf = (answer: unknown): readonly Product[] =>
  parseArray(getValueUsingKey('data.ProductGroup', answer))
    .filter(isRecord)
    .map((product) => ({ product, amount: Number(toDecimal(product.ProductAmount) ?? 0) }))
    .sort((one, other) => one.amount - other.amount)
    .map(({ product }) => product)

export const serviceOf = (level: Level, { serviceId }: Pick<Category, 'serviceId'>) => serviceId ?? level.serviceId

/** What lies below a category. */
export function levelBelow(level: Level, chosen: Category): Level {
  const stepIndex = stepOf(level) + 1
  const isLast = stepIndex === LAST_STEP
  // Products keep the service and the pictures of the level above them.
  const { grayIcon, whiteIcon, logoIcon } = isLast ? level : chosen
  return {
    externalId: level.externalId,
    title: level.title,
    stepIndex,
    parentId: chosen.id,
    parentCategoryName: level.categoryName,
    categoryName: chosen.categoryName,
    serviceId: isLast ? level.serviceId : serviceOf(level, chosen),
    // Below a category without an id the bank is asked for the products of all.
    productId: isLast && level.productId === undefined ? undefined : chosen.externalId,
    grayIcon,
    whiteIcon,
    logoIcon,
  }
}
