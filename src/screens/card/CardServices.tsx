import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PageDotButtons } from '@/components/layout/PageDots'
import { SideScroll } from '@/components/layout/SideScroll'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { openRoute } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { servicePages, serviceParams } from './cardLayout'
import type { CardLayout } from './cardLayout'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    heading: { paddingHorizontal: space(4), paddingBottom: space(2) },
    /** Space for the shadows of the first tiles. */
    page: { paddingTop: space(1) },
  })

/** The card's services, in pages to swipe through. */
export function CardServices({ layout }: { layout: CardLayout }) {
  const { title, columns } = layout.tavcardService ?? {}
  const styles = useStyles(makeStyles)
  const text = useText()
  const [current, setCurrent] = useState(0)
  const pages = servicePages(layout)
  const heading = getTitle(title)
  const open = (item: ServiceItem) => {
    const params = serviceParams(item, layout)
    if (params) openRoute(item.screen_name, params)
    else showToast(text('common.temporaryUnavailable'))
  }
  return (
    <View>
      {!!heading && (
        <TextView isWording role="heading" kind="heading" weight="bold" style={styles.heading}>
          {heading}
        </TextView>
      )}
      <SideScroll isPaged current={current} onSwipe={setCurrent}>
        {pages.map((items, page) => (
          <View key={page} style={styles.page}>
            <ServiceGrid items={items} numColumns={Number(columns) || undefined} onPress={open} />
          </View>
        ))}
      </SideScroll>
      {pages.length > 1 && (
        <PageDotButtons
          titles={pages.map((_, page) => `${heading} ${page + 1}/${pages.length}`.trim())}
          current={current}
          onChoose={setCurrent}
        />
      )}
    </View>
  )
}
