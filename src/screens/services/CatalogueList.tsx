import { useCallback, useDeferredValue, useMemo, useState } from 'react'
import { FlatList } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { Separator } from '@/components/layout/Separator'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { inRows } from '@/core/values/inRows'
import { useText } from '@/localisation/strings'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { loadSiteSettings } from '@/store/siteSettings'
import { GridTiles, GridTitle } from '@/widgets/services/ServiceGrid'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { enabledServices, searchServices } from './searchServices'
import type { FoundCategory } from './searchServices'

/** A category's title, or a row of its tiles. */
type Line = Readonly<{ key: string; category: FoundCategory; tiles?: readonly ServiceItem[] }>

const linesOf = (category: FoundCategory, isFolded: boolean): readonly Line[] => [
  { key: `${category.id}`, category },
  ...(isFolded ? [] : inRows(category.items, category.columns)).map((tiles, row) => ({
    key: `${category.id} ${row}`,
    category,
    tiles,
  })),
]

type Props = {
  /** By default, the bank's whole catalogue. */
  categories: readonly ServiceCategory[] | undefined
  /** Words to search for. */
  search?: string
}

/** The bank's services by category, which the user can fold. Only visible rows are drawn. */
export function CatalogueList({ categories, search = '' }: Props) {
  const { status: bankStatus, searchData } = useCatalogue()
  const text = useText()
  const [folded, setFolded] = useState<ReadonlySet<number>>(new Set())
  const catalogue = categories ?? searchData
  // The titles depend on the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const enabled = useMemo(() => enabledServices(catalogue ?? []), [catalogue, text])
  // Typing doesn't wait until the results are drawn.
  const words = useDeferredValue(search)
  const found = useMemo(() => searchServices(enabled, words), [enabled, words])
  const lines = useMemo(() => found.flatMap((category) => linesOf(category, folded.has(category.id))), [found, folded])
  const open = useCallback((item: ServiceItem) => onPressDynamicNavigation(item, catalogue), [catalogue])
  const fold = (id: number) =>
    setFolded((now) => new Set(now.has(id) ? [...now].filter((other) => other !== id) : [...now, id]))

  const status = categories ? 'ready' : bankStatus
  if (status === 'loading') return <ListLoader />
  if (status === 'failed') return <CouldNotLoad onRetry={() => void loadSiteSettings()} />
  if (found.length === 0) return <ListEmptyComponent />
  const draw = ({ category, tiles }: Line, index: number) => {
    const { id, name, columns } = category
    return tiles ? (
      <GridTiles items={tiles} numColumns={columns} onPress={open} />
    ) : (
      <>
        {index > 0 && <Separator />}
        <GridTitle
          title={name}
          isFolded={folded.has(id)}
          onFold={() => fold(id)}
          testLabel={`tvSearch${found.indexOf(category)}`}
        />
      </>
    )
  }
  return (
    <FlatList
      data={lines}
      keyExtractor={({ key }) => key}
      renderItem={({ item, index }) => draw(item, index)}
      windowSize={5}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    />
  )
}
