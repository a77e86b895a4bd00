import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { forCustomer } from '@/platform/app/build'
import { usePreference } from '@/store/preferences'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    box: { alignItems: 'center', paddingTop: space(4) },
    link: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  })

/** A link for new customers. The bank registers agents and staff itself. */
export function Register() {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const lastUser = usePreference('LOGINUSERNAME')
  if (lastUser || !forCustomer(true, false)) return null
  return (
    <View style={styles.box}>
      <TextView isWording color="white">
        {text('login.loginAlreadyAccount')}
      </TextView>
      <TouchableButton
        label={text('login.loginRegister')}
        onPress={() => navigate('ServiceScreenV2', { page_id: Configuration.RegisterCustomer })}
        testLabel="btnRegister"
        style={styles.link}
      >
        <TextView isWording kind="heading" weight="bold" color="white">
          {text('login.loginRegister')}
        </TextView>
        <Picture source={images.IC_RightArrow} width={icon.row} height={icon.row} tint={uiColors.white} isDirected />
      </TouchableButton>
    </View>
  )
}
