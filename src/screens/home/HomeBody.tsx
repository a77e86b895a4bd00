import { useCallback, useRef, useState } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ListLoader } from '@/components/states/ListLoader'
import { RetryRow } from '@/components/states/RetryRow'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { getTitle } from '@/localisation/localised'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { aboveBar } from '@/platform/screen/aboveBar'
import { useAccount } from '@/store/account'
import { AppCache } from '@/store/preferences'
import { loadSiteSettings } from '@/store/siteSettings'
import { KycCard } from '@/widgets/person/KycCard'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import type { Tiles } from '@/widgets/services/ServiceTile'
import { AdsCarousel } from './AdsCarousel'
import type { ShownCategory } from '@/widgets/services/catalogue'
import { FinishSection } from './FinishSection'
import { RecentTransactions } from './RecentTransactions'
import type { readSections } from './sections'
import type { useCatalogue } from '@/widgets/services/useCatalogue'
import { useHomeScroll } from './useHomeScroll'
import { useIsClear } from './useIsClear'
import { Walkthrough } from './Walkthrough'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    frame: { flex: 1 },
    sections: { paddingBottom: space(2) },
    /** For pages that don't start with tiles, which have their own space above them. */
    clear: { paddingTop: space(2) },
    card: { marginHorizontal: space(4), marginBottom: space(2) },
    waiting: { paddingVertical: space(8) },
  })

/** The height of the bottom menu with its raised button, in base sizes. */
const BAR = 85

const isExplained = ({ displayWalkthrough }: ServiceItem) => displayWalkthrough?.enabled === true

type Props = {
  sections: ReturnType<typeof readSections>
  catalogue: ReturnType<typeof useCatalogue>
  /** Scrolls with the page, above all sections. */
  top: ReactNode
}

/** The sections that the bank has enabled. */
export function HomeBody({ sections, catalogue, top }: Props) {
  const { status, categories, searchData, serviceNames, upgradeItem } = catalogue
  const { account, status: accountStatus, reload } = useAccount()
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const { height, scrollProps, reveal } = useHomeScroll()
  const frame = useRef<ComponentRef<typeof View>>(null)
  const [tiles] = useState<Tiles>(() => new Map())
  const [tour, setTour] = useState(() => (AppCache.get('KEY_WALK_THROUGH_SHOWN') ? 'over' : 'waiting'))
  const isClear = useIsClear()

  const open = useCallback((item: ServiceItem) => onPressDynamicNavigation(item, searchData), [searchData])
  const find = useCallback(
    async (item: ServiceItem) => {
      const tile = tiles.get(item)
      return tile && frame.current ? reveal(tile, frame.current, size(BAR)) : undefined
    },
    [tiles, reveal, size],
  )
  const draw = ({ title, items, numColumns }: ShownCategory, index: number) => (
    <ServiceGrid
      key={index}
      title={getTitle(title)}
      items={items}
      numColumns={numColumns}
      onPress={open}
      tiles={tiles}
    />
  )
  const visible = sections.service ? categories : []
  const first = visible.filter(({ isFirst }) => isFirst)
  const explained = visible.flatMap(({ items }) => items).filter(isExplained)
  // Before the account has loaded, tiles may be missing.
  if (tour === 'waiting' && isClear && account && explained.length > 0) setTour('running')
  return (
    <View ref={frame} style={styles.frame}>
      <ScrollView {...scrollProps} showsVerticalScrollIndicator={false} style={aboveBar(size(BAR))}>
        {top}
        <View style={[styles.sections, first.length === 0 && styles.clear, { minHeight: height - size(65) }]}>
          {status === 'loading' && <ListLoader isShowLoadingText={false} style={styles.waiting} />}
          {status === 'failed' && <RetryRow onRetry={() => void loadSiteSettings()} style={styles.waiting} />}
          {first.map(draw)}
          {accountStatus === 'failed' && <RetryRow onRetry={() => void reload()} />}
          <KycCard item={upgradeItem} style={styles.card} />
          {sections.adsBanner && <AdsCarousel />}
          {visible.filter(({ isFirst }) => !isFirst).map(draw)}
          {sections.recentTransaction && <RecentTransactions serviceNames={serviceNames} />}
        </View>
        <FinishSection />
      </ScrollView>
      {tour === 'running' && <Walkthrough items={explained} find={find} onEnd={() => setTour('over')} />}
    </View>
  )
}
