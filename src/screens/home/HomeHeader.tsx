import { StyleSheet, View } from 'react-native'
import type { ImageKey } from '@/assets/images'
import { images } from '@/assets/images'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { Picture } from '@/components/pictures/Picture'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import type { ServiceCategory } from '@/core/records/services'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { AppCache } from '@/store/preferences'

const makeStyles = ({ size, space, touch }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', height: size(50), paddingStart: size(16), paddingEnd: space(2) },
    logo: { marginEnd: 'auto' },
    // They shrink only in very narrow windows.
    button: { width: touch, minWidth: size(40), flexShrink: 1, height: size(40), justifyContent: 'center' },
  })

type ButtonProps = { label: string; icon: ImageKey; onPress: () => void; testLabel: string }

function HeaderIconButton(props: ButtonProps) {
  const { size } = useTheme()
  return <ImageTextButton {...props} iconSize={size(22)} color="white" style={useStyles(makeStyles).button} />
}

/** Merchants who are registered for the payment scheme have one of its QR codes. */
function openQrCode() {
  const isMerchant = AppCache.get('KEY_MERCHANTREGISTRATIONSTATUS') === 'Success'
  if (isMerchant) navigate('FormScreenNewMMQR', { page_id: Configuration.MMQRStaticQRGanerate })
  else navigate('FormScreenNew', { page_id: Configuration.StaticQRGanerate })
}

/** The app's logo, and buttons for the search, the notifications and the user's own QR code. */
export function HomeHeader({ searchData }: { searchData: readonly ServiceCategory[] | undefined }) {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const search = () => navigate('SearchScreen', { serviceCategoriesData: searchData })
  return (
    <View style={styles.row}>
      <View testID="itbimage" style={styles.logo}>
        <Picture source={images.IC_HEADER_LOGO} width={size(117)} height={size(39)} />
      </View>
      <HeaderIconButton label={text('dashboard.search')} icon="SEARCH_ICON" onPress={search} testLabel="itbSearch" />
      <HeaderIconButton
        label={text('dashboard.notifications')}
        icon="IC_NOTIFICATION_W"
        onPress={() => navigate('NotificationScreen')}
        testLabel="itbScan"
      />
      <HeaderIconButton
        label={text('dashboard.myQrCode')}
        icon="IC_GENERATE_QR"
        onPress={openQrCode}
        testLabel="itbScan"
      />
    </View>
  )
}
