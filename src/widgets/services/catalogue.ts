import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readServiceCategories } from '@/core/records/services'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { sortArray } from '@/core/values/sortArray'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'

/** `login` is what the login holds of the user. Values are compared as they are written. */
function isAllowed({ allowedUserKey, allowedUserValue, enabled, visibility }: ServiceItem, login: unknown) {
  if (isEmpty(allowedUserKey) || isEmpty(allowedUserValue)) return enabled === true || visibility === true
  const own = getValueUsingKey(allowedUserKey, login)
  return !isEmpty(own) && allowedUserValue.split(',').includes(asText(own))
}

/** The first category must be switched on, all others are shown unless they are switched off. */
const isShown = ({ enabled, dataList = [] }: ServiceCategory, index: number) =>
  index === 0 ? enabled === true || asText(enabled) === '1' : enabled !== false && dataList.length > 0

export type ShownCategory = Readonly<{
  title: unknown
  numColumns: number
  items: readonly ServiceItem[]
  isFirst: boolean
}>

/** What this user sees of the bank's services, in the order in which it is drawn. */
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
/** What a search goes through. */
export const allServices = (answer: ApiResponse | null) => read(answer, 'allservices')
