import { readId, readList, readRecord, readText } from '@/core/values/readers'
import { isRecord, parseArray, readOwn } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { findInLanguage, parseLocale } from '@/localisation/localised'
import { findEnglish } from '@/localisation/strings'
import type { RouteParams } from '@/navigation/routes'
import { ApiEndpoints } from '@/network/endpoints'
import { readAmount } from '@/store/bindings'

/** The route parameters of a level. */
export type Level = RouteParams['ServiceListScreenV2']

const readCategory = readRecord({
  id: readId,
  categoryName: readText,
  roundIcon: readText,
  grayIcon: readText,
  whiteIcon: readText,
  logoIcon: readText,
  externalId: readId,
  serviceId: readId,
})
export type Category = NonNullable<ReturnType<typeof readCategory>> & { isPackage?: boolean }

/** A name may be a text, a record of texts by language, or the key of a text. */
function englishName(name: unknown) {
  const word = isRecord(name) && isRecord(name.locale) ? findInLanguage({ locale: name.locale }, readText, 'en') : name
  return typeof word === 'string' ? (findEnglish(word) ?? word) : undefined
}

const readCategories = readList((given): Category | undefined => {
  const read = readCategory(parseLocale(given))
  // Packages are bought on another page. Their English name identifies them in every language.
  return read && { ...read, isPackage: englishName(readOwn(given, 'categoryName')) === 'Package' }
})

/** The bank's record. All of it is passed to the page where the user buys the product. */
export type Product = Readonly<Record<string, unknown>>

export const isTelevision = ({ externalId = '' }: Level) => externalId.trim() === 'TV_SUBSCRIPTION'

/** Vouchers start at 0, television at 1. */
export const stepOf = (level: Level) => level.stepIndex ?? (isTelevision(level) ? 1 : 0)

/** This level has products, the levels above it have categories. */
export const LAST_STEP = 3

export function categoryPath(level: Level) {
  const { page_id = ApiEndpoints.getEvoucherMasterCategory, parentId = '0' } = level
  const rest = isTelevision(level) ? 'serviceType=2' : 'page=0&perpage=50'
  return `${page_id.trim()}?parentId=${encodeURIComponent(String(parentId))}&${rest}`
}

export const categoriesOf = (answer: unknown) => readCategories(getValueUsingKey('data', answer)) ?? []

/** The cheapest product comes first. Products without a price come last. */
export const productsOf = (answer: unknown): readonly Product[] =>
  parseArray(getValueUsingKey('data.ProductGroup', answer))
    .filter(isRecord)
    .map((product) => ({ product, amount: readAmount(product.ProductAmount)?.toNumber() ?? Number.MAX_VALUE }))
    .sort((one, other) => one.amount - other.amount)
    .map(({ product }) => product)

export const serviceOf = (level: Level, { serviceId }: Pick<Category, 'serviceId'>) => serviceId ?? level.serviceId

/** The level that a category opens. */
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
    productId: chosen.externalId,
    isPackage: chosen.isPackage,
    grayIcon,
    whiteIcon,
    logoIcon,
  }
}
