import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getScreenAndParams } from '@/core/records/configured'
import { useText } from '@/localisation/strings'
import { frontOpening, openByMessage, openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { SkipButton } from './SkipButton'

const makeStyles = ({ colors, space }: Theme) =>
  StyleSheet.create({
    screen: { backgroundColor: colors.dashboardBackground },
    title: { flex: 1, justifyContent: 'center', paddingHorizontal: space(4) },
    buttons: {
      flex: 1,
      justifyContent: 'flex-end',
      gap: space(2),
      paddingHorizontal: space(4),
      paddingBottom: space(2),
    },
  })

/**
 * Opens a button's route, with the page as its only parameter. If a message has opened this screen, the route comes from
 * that message, so it gets no more rights than the message itself.
 */
function openButtonRoute(route: string) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  const open = frontOpening()?.needsConsent ? openByMessage : openRoute
  open(screenName, { page_id: paramsObj.page_id })
}

/** Offers the login and the registration. */
export function SplashScreenV2() {
  const { splash_login_route_name: login, splash_create_account_route_name: account } =
    useParams('SplashScreenV2').buttons ?? {}
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <SafeView hideStatusBar style={styles.screen}>
      <View style={styles.title}>
        <TextView role="heading" kind="title">
          <TextView isWording kind="title" color="white">
            {text('common.splash.title1')}
          </TextView>
          <TextView isWording kind="title" weight="semibold" color="white">
            {text('common.splash.title2')}
          </TextView>
        </TextView>
      </View>
      <View style={styles.buttons}>
        {login && (
          <Button title={text('common.splash.login')} onPress={() => openButtonRoute(login)} testLabel="btnV1Login" />
        )}
        {account && (
          <Button
            title={text('common.splash.createaccount')}
            variant="white"
            onPress={() => openButtonRoute(account)}
            testLabel="btnV1CreateAccount"
          />
        )}
      </View>
      <SkipButton color="white" />
    </SafeView>
  )
}
