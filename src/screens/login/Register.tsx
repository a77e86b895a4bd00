import { View } from 'react-native'
import { ImageTextButton } from '../../components/ImageTextButton'
import { TextView } from '../../components/TextView'
import { useTheme } from '../../components/theme'
import { Configuration } from '../../core/constants'
import { useText } from '../../localisation/strings'
import { navigate } from '../../navigation/navigator'
import { forCustomer } from '../../platform/build'
import { usePreference } from '../../store/preferences'

/** Agents and staff are registered by the bank. */
export function Register() {
  const { icon, space } = useTheme()
  const text = useText()
  const lastUser = usePreference('LOGINUSERNAME')
  if (lastUser || !forCustomer(true, false)) return null
  return (
    <View style={{ alignItems: 'center', paddingTop: space(4) }}>
      <TextView ink="white">{text('login.loginAlreadyAccount')}</TextView>
      <ImageTextButton
        name={text('login.loginRegister')}
        icon="IC_RightArrow"
        iconSize={icon.row}
        ink="white"
        kind="heading"
        weight="bold"
        onPress={() => navigate('ServiceScreenV2', { page_id: Configuration.RegisterCustomer })}
        testLabel="btnRegister"
      />
    </View>
  )
}
