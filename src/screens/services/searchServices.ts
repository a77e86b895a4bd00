import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { plainWords } from '@/core/text/markup'
import { enabledSorted } from '@/core/values/sortArray'
import { getTitle } from '@/localisation/localised'

export type FoundCategory = Readonly<{
  /** The position in the list. Several categories may have the same name, or none. */
  id: number
  name: string
  columns: number
  items: readonly ServiceItem[]
}>

const titleOf = ({ title }: Pick<ServiceItem, 'title'>) => getTitle(title)

/** The enabled services of the catalogue, in the bank's order. */
export const enabledServices = (catalogue: readonly ServiceCategory[]): readonly FoundCategory[] =>
  enabledSorted(catalogue)
    .map((category, id) => ({
      id,
      name: titleOf(category),
      columns: Number(category.columns) || 3,
      items: enabledSorted(category.dataList),
    }))
    .filter(({ items }) => items.length > 0)

/** The services with this text in their title, or in that of their category. */
export function searchServices(catalogue: readonly FoundCategory[], words: string): readonly FoundCategory[] {
  const wanted = words.trim().toLowerCase()
  const fits = (title: string) => plainWords(title).toLowerCase().includes(wanted)
  return catalogue
    .map((category) =>
      fits(category.name) ? category : { ...category, items: category.items.filter((item) => fits(titleOf(item))) },
    )
    .filter(({ items }) => items.length > 0)
}
