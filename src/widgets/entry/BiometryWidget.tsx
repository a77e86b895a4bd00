import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { PaperTheme, useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { untilNoOverlays } from '@/navigation/overlays/overlayStack'
import { checkBiometric } from '@/navigation/phone/biometrics'
import { ensurePermission } from '@/navigation/phone/permissions'
import { usePreference } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'
import { isInside } from '@/store/session'
import { useField } from '../field'
import type { WidgetProps } from '../field'

const makeStyles = ({ icon, uiColors, shadow }: Theme) => {
  const side = icon.tile * 1.6
  return StyleSheet.create({
    row: { alignItems: 'center' },
    button: {
      width: side,
      height: side,
      borderRadius: side / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: uiColors.white,
      boxShadow: shadow.floating,
    },
  })
}

const readPassword = () => SecureStore.get(SecureStore.keys.PASSWORD)

/** Sends the password of the last login after a biometric check, which starts automatically on the login page. */
function Fingerprint({ style }: WidgetProps) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { logIn } = useField()

  const check = async () => {
    if (!(await ensurePermission('Biometric')) || !(await checkBiometric())) return
    const password = await readPassword()
    if (password) await logIn(password)
  }
  const start = useEffectEvent(check)
  useEffect(() => {
    // Not after the login: a finger that is still on the sensor would pay as soon as the page opens.
    if (isInside()) return undefined
    let isDrawn = true
    // Wait until the user has closed alerts, which may say why the last login has ended.
    void untilNoOverlays().then(() => (isDrawn ? start() : undefined))
    return () => {
      isDrawn = false
    }
  }, [])

  return (
    <View style={[styles.row, style]}>
      {/* The button is white at night, too. */}
      <PaperTheme isPaper>
        <ImageTextButton
          label={text('fingerPrint.login')}
          icon="ic_biometriclogin"
          iconSize={icon.tile}
          onPress={() => void check()}
          testLabel="itbFingerPrint"
          style={styles.button}
        />
      </PaperTheme>
    </View>
  )
}

/** The biometric login, which is hidden unless the user has switched it on and the phone has their password. */
export function BiometryWidget(props: WidgetProps) {
  const isOn = usePreference('KEY_Fingerprint')
  const [hasPassword, setHasPassword] = useState(false)
  useEffect(() => {
    if (isOn) void readPassword().then((password) => setHasPassword(password !== ''))
  }, [isOn])
  return isOn && hasPassword && <Fingerprint {...props} />
}
