import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getAlignment } from '@/core/records/configured'
import { UserAvatarType } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { appVersion } from '@/platform/device/deviceInfo'
import { useAccount } from '@/store/account'
import { ownQrText } from '@/store/person'
import { QrCode } from '@/widgets/display/QrCode'
import { UserAvatar } from '@/widgets/person/UserAvatar'
import type { MenuSection } from './drawerLayout'
import { logOut } from './logOut'
import { TotalBalanceText } from './TotalBalanceText'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    user: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: space(3),
      paddingHorizontal: space(4),
      paddingTop: space(1),
      paddingBottom: space(4),
      backgroundColor: uiColors.accentBackground,
    },
    // In a very narrow window, they stand below the QR code.
    words: { flexGrow: 1, flexShrink: 1, flexBasis: 100, gap: space(1) },
    end: {
      gap: space(2),
      paddingHorizontal: space(4),
      paddingVertical: space(2),
      backgroundColor: uiColors.background,
    },
  })

function User({ isShowQrCode, avatarWithName }: MenuSection) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { account } = useAccount()
  const { enabled, isShowAvatar, isShowMobile, isShowBalance, displayAsMask } = avatarWithName ?? {}
  return (
    <View style={styles.user}>
      {isShowQrCode && <QrCode text={ownQrText(account)} label={text('dashboard.myQrCode')} />}
      {enabled && (
        <View style={styles.words}>
          <UserAvatar
            type={UserAvatarType.SideMenu}
            showAvatar={isShowAvatar}
            isNarrow={isShowQrCode}
            showMobile={isShowMobile}
            displayAsMask={displayAsMask}
          />
          {isShowBalance && <TotalBalanceText />}
        </View>
      )}
    </View>
  )
}

/** The header or footer of the side menu. The bank enables its parts: the user, the app's version, and the logout. */
export function SideMenuHeader({ data }: { data: MenuSection }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { isShowQrCode, avatarWithName, version, logout } = data
  return (
    <>
      {(isShowQrCode || avatarWithName?.enabled) && <User {...data} />}
      {(version?.enabled || logout?.enabled) && (
        <View style={styles.end}>
          {version?.enabled && (
            <TextView
              kind="caption"
              color="textMuted"
              testLabel="tvAppVersion"
              style={{ textAlign: getAlignment({ align: version.alignment ?? 'center', isText: true }) }}
            >
              {text('sidemenu.version', { version: appVersion() })}
            </TextView>
          )}
          {logout?.enabled && (
            <Button
              title={text('common.logout')}
              variant="border"
              isSmall
              isDisableAfterClick={false}
              onPress={() => void logOut()}
              testLabel="btnLogoutDrawer"
              style={{ justifyContent: getAlignment({ align: logout.alignment ?? 'center' }) }}
            />
          )}
        </View>
      )}
    </>
  )
}
