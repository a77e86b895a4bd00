import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readServiceCategories } from '@/core/records/services'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { sortArray } from '@/core/values/sortArray'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'

/** `login` is the data of the user's login. Values are compared exactly, including spaces. */
function isAllowed({ allowedUserKey, allowedUserValue, enabled, visibility }: ServiceItem, login: unknown) {
  if (isEmpty(allowedUserKey) || isEmpty(allowedUserValue)) return enabled === true || visibility === true
  const own = getValueUsingKey(allowedUserKey, login)
  return !isEmpty(own) && allowedUserValue.split(',').includes(asText(own))
}

/** The first category must be switched on. All others are visible unless they are switched off or empty. */
const isShown = ({ enabled, dataList = [] }: ServiceCategory, index: number) =>
  index === 0 ? enabled === true || asText(enabled) === '1' : enabled !== false && dataList.length > 0

export type ShownCategory = Readonly<{
  title: unknown
  numColumns: number
  items: readonly ServiceItem[]
  isFirst: boolean
}>

/** The services that this user may see, in the order in which they are drawn. */
export const shownCategories = (categories: readonly ServiceCategory[], login: unknown): readonly ShownCategory[] =>
  categories
    .map((category, index) => ({ category, isFirst: index === 0, isShown: isShown(category, index) }))
    .filter(({ isShown: isOn }) => isOn)
    .map(({ category: { title, columns, dataList = [] }, isFirst }) => ({
      title,
      numColumns: Number(columns) || 3,
      items: sortArray(dataList.filter((item) => isAllowed(item, login))),
      isFirst,
    }))

const read = (answer: ApiResponse | null, part: string) =>
  readServiceCategories(getValueUsingKey(`data.${part}.layout_data.serviceCategory`, answer))

export const homeServices = (answer: ApiResponse | null) => read(answer, 'service') ?? []
/** The services that a search includes. */
export const allServices = (answer: ApiResponse | null) => read(answer, 'allservices')
