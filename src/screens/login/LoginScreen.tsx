import { useEffect } from 'react'
import { View } from 'react-native'
import { Button } from '../../components/Button'
import { SafeView } from '../../components/SafeView'
import { TextView } from '../../components/TextView'
import { useTheme } from '../../components/theme'
import { getValueUsingKey } from '../../core/paths'
import { useText } from '../../localisation/strings'
import { navigateReset } from '../../navigation/navigator'
import { withProgress } from '../../navigation/progress'
import { validateResponse } from '../../navigation/session'
import { readAccount } from '../../store/account'
import { AppCache } from '../../store/preferences'
import { useRun } from '../../store/run'
import { beginSession, openSession } from '../../store/session'

/** Logs in the sandbox bank's first customer, until the bank's own login page can be drawn. */
export function LoginScreen() {
  const { space } = useTheme()
  const text = useText()
  const { run } = useRun()
  useEffect(() => AppCache.set({ KEY_IS_INAPP_SHOWN: false, KEY_IS_AD_BANNER_SHOW: true }), [])

  async function logIn() {
    const user = { username: '09250000001', password: '258025' }
    const login = await run('POST_LOGIN_CONFIGURATION', user, { method: 'adapter/v1/login' })
    if (!login || !validateResponse(login)) return
    beginSession(`Bearer ${String(getValueUsingKey('data.access_token', login))}`)
    const code = { transactionId: getValueUsingKey('data.transactionId', login), otp: '123456' }
    const confirmed = await run('POST_ACTIVATION_CONFIGURATION', code, { method: 'adapter/v1/verifyotp' })
    if (!confirmed || !validateResponse(confirmed)) return
    const answer = await run('GET_USER_ACCOUNT', { userIdentifier: user.username })
    const account = readAccount(answer)
    if (!account) return
    await openSession(user, account)
    navigateReset('DashboardScreen')
  }

  return (
    <SafeView>
      <View style={{ flex: 1, padding: space(4), gap: space(4) }}>
        <TextView kind="title" weight="bold" role="heading">
          {text('lbl.welcomeBack')}
        </TextView>
        <Button title={text('common.splash.login')} onPress={() => void withProgress(logIn())} testLabel="btnLogin" />
      </View>
    </SafeView>
  )
}
