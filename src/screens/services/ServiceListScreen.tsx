import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeView } from '@/components/layout/SafeView'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { useParams } from '@/navigation/params'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { BalanceHeader } from '@/widgets/wallet/BalanceHeader'

const makeStyles = ({ uiColors, sheet, space }: Theme) =>
  StyleSheet.create({
    accent: { flex: 1, backgroundColor: uiColors.accentBackground },
    panel: { ...sheet, flex: 1, paddingTop: space(1) },
    subTitle: { paddingTop: space(2), paddingHorizontal: space(4) },
  })

/** The services of one entry in a menu. */
export function ServiceListScreen() {
  const { dataList = [], title, subTitle, showBalanceWidget } = useParams('ServiceListScreen')
  const styles = useStyles(makeStyles)
  const shown = dataList.filter(({ enabled, visibility }) => enabled === true || visibility === true)
  const hasBalance = showBalanceWidget === 'true'
  return (
    <SafeView>
      <CustomToolbar title={title} isBack isCorner={false} isLogo={!hasBalance} />
      <View style={styles.accent}>
        {hasBalance && <BalanceHeader isShown />}
        <View style={styles.panel}>
          {subTitle !== undefined && (
            <TextView isWording kind="heading" weight="bold" style={styles.subTitle}>
              {subTitle}
            </TextView>
          )}
          {shown.length === 0 ? (
            <ListEmptyComponent descriptions="" titleLabel="tvNoDataFound" />
          ) : (
            <ScrollView showsVerticalScrollIndicator={false}>
              <ServiceGrid items={shown} numColumns={2} onPress={onPressDynamicNavigation} />
            </ScrollView>
          )}
        </View>
      </View>
    </SafeView>
  )
}
