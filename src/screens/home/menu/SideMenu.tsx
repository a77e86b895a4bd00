import { StyleSheet, View } from 'react-native'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListLoader } from '@/components/states/ListLoader'
import { LogoMark } from '@/components/pictures/LogoMark'
import { SafeView } from '@/components/layout/SafeView'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readServiceItems } from '@/core/records/services'
import { closeDrawer } from '@/navigation/drawer'
import { useAppWindow } from '@/platform/screen/appWindow'
import { loadSiteSettings } from '@/store/siteSettings'
import { KycCard } from '@/widgets/person/KycCard'
import { AccountBadge } from './AccountBadge'
import { useDrawerLayout } from './drawerLayout'
import type { Body } from './drawerLayout'
import { SideMenuBody } from './SideMenuBody'
import { SideMenuHeader } from './SideMenuHeader'

const makeStyles = ({ uiColors, sheet, space }: Theme) =>
  StyleSheet.create({
    page: { flexGrow: 1, backgroundColor: uiColors.accentBackground },
    sheet: { ...sheet, flexGrow: 1, overflow: 'hidden' },
    card: { marginHorizontal: space(4), marginTop: space(4) },
    body: { flexGrow: 1, paddingBottom: space(2) },
  })

/** The entry that opens the request for full KYC. The bank configures it in the first tab, which may be hidden. */
const findUpgrade = ({ options }: Body = {}) =>
  readServiceItems(options?.tabs?.[0]?.content)?.find(({ externalId }) => externalId === 'HKYC')

/** The side menu, as the bank has configured it: the user, the entries, and the logout. */
export function SideMenu() {
  const styles = useStyles(makeStyles)
  const { layout, status } = useDrawerLayout()
  const { isLow } = useAppWindow()
  const {
    header_field_configuration: header,
    body_field_configuration: body,
    footer_field_configuration: footer,
  } = layout
  const end = footer && <SideMenuHeader data={footer} />
  return (
    <SafeView>
      <CustomToolbar
        isBack
        onBackPress={closeDrawer}
        isCorner={false}
        rightMenuRenderChilds={header?.showBadges && <AccountBadge {...header.showBadges} />}
      />
      <ScrollPage bounces={false} contentContainerStyle={styles.page} foot={!isLow && end}>
        {header && <SideMenuHeader data={header} />}
        {/* Continues the mark in the toolbar. */}
        <LogoMark cut={25 + 46} />
        <View style={styles.sheet}>
          <KycCard item={findUpgrade(body)} style={styles.card} />
          <View style={styles.body}>
            {status === 'loading' && <ListLoader />}
            {status === 'failed' && <CouldNotLoad onRetry={() => void loadSiteSettings()} />}
            {body && <SideMenuBody {...body} />}
          </View>
          {/* On small phones, the logout would take the space of two entries. */}
          {isLow && end}
        </View>
      </ScrollPage>
    </SafeView>
  )
}
