import { useCallback, useMemo, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { Separator } from '@/components/layout/Separator'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { useText } from '@/localisation/strings'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { loadSiteSettings } from '@/store/siteSettings'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { useCatalogue } from '@/widgets/services/useCatalogue'
import { enabledServices, searchServices } from './searchServices'

type Props = {
  /** The bank's whole catalogue, unless given. */
  given: readonly ServiceCategory[] | undefined
  /** Words to search for. */
  search?: string
}

/** The bank's services by category. Each can be folded. */
export function CatalogueList({ given, search = '' }: Props) {
  const { status: bankStatus, searchData } = useCatalogue()
  const text = useText()
  const [folded, setFolded] = useState<ReadonlySet<number>>(new Set())
  const catalogue = given ?? searchData
  // Titles follow the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const enabled = useMemo(() => enabledServices(catalogue ?? []), [catalogue, text])
  const found = useMemo(() => searchServices(enabled, search), [enabled, search])
  const open = useCallback((item: ServiceItem) => onPressDynamicNavigation(item, catalogue), [catalogue])
  const fold = (id: number) =>
    setFolded((now) => new Set(now.has(id) ? [...now].filter((other) => other !== id) : [...now, id]))

  const status = given ? 'ready' : bankStatus
  if (status === 'loading') return <ListLoader />
  if (status === 'failed') return <CouldNotLoad onRetry={() => void loadSiteSettings()} />
  if (found.length === 0) return <ListEmptyComponent />
  return (
    <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
      {found.map(({ id, name, columns, items }, place) => (
        <View key={id}>
          {place > 0 && <Separator />}
          <ServiceGrid
            title={name}
            items={items}
            numColumns={columns}
            onPress={open}
            isFolded={folded.has(id)}
            onFold={() => fold(id)}
          />
        </View>
      ))}
    </ScrollView>
  )
}
