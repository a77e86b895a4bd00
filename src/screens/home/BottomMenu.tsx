import { StyleSheet, View } from 'react-native'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { getValueUsingKey } from '@/core/values/paths'
import { readServiceItems } from '@/core/records/services'
import type { ServiceCategory, ServiceItem } from '@/core/records/services'
import { enabledSorted } from '@/core/values/sortArray'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { useSiteSettings } from '@/store/siteSettings'
import { BottomMenuButton } from './BottomMenuButton'
import { useUnread } from './useUnread'

const makeStyles = ({ uiColors, radius, size }: Theme) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      start: 0,
      end: 0,
      bottom: 0,
      flexDirection: 'row',
      minHeight: size(60),
      backgroundColor: uiColors.card,
      borderTopStartRadius: radius.sheet,
      borderTopEndRadius: radius.sheet,
      boxShadow: '0 -2px 16px rgba(30, 32, 39, 0.12)',
    },
  })

const isNotifications = ({ screen_name, page_id }: ServiceItem) =>
  screen_name === 'PassbookScreen' && page_id === Configuration.passbook.Notification

/** Replaces the page for paying a merchant by the one for the payment scheme's QR codes, if the bank has configured that. */
const toScheme = (item: ServiceItem): ServiceItem =>
  item.page_id === Configuration.MerchantTransfer
    ? { ...item, page_id: 'DNEGR', screen_name: 'FormScreenNewMMQR' }
    : item

/** The menu at the lower edge of home. It stays visible while the page scrolls. */
export function BottomMenu({ searchData }: { searchData: readonly ServiceCategory[] | undefined }) {
  const { answer } = useSiteSettings()
  const isUnread = useUnread()
  const styles = useStyles(makeStyles)
  const items = enabledSorted(readServiceItems(getValueUsingKey('data.footer.layout_data.menu', answer)))
  const isManualRedirectMmqr = getValueUsingKey('data.siteSetting.appConfig.isManualRedirectMmqr', answer) === true
  if (items.length === 0) return null
  return (
    <View role="navigation" style={styles.bar}>
      {items.map((item, index) => (
        <BottomMenuButton
          key={index}
          item={item}
          icon={isUnread && isNotifications(item) ? 'ic_notification_unread' : item.icon}
          onPress={() => onPressDynamicNavigation(isManualRedirectMmqr ? toScheme(item) : item, searchData)}
        />
      ))}
    </View>
  )
}
