import { useEffect } from 'react'
import { View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { navigateReset } from '@/navigation/navigator'
import { forCustomer } from '@/platform/app/build'
import { BrandGround } from './BrandGround'
import { begin } from './start/begin'

/** Shows the brand pictures while the app starts. */
export function SplashScreen() {
  const { size, space } = useTheme()
  const text = useText()
  useEffect(() => {
    const { route, end } = begin()
    void route.then(({ name, params }) => navigateReset(name, params))
    return end
  }, [])

  return (
    <BrandGround>
      <View
        role="progressbar"
        aria-label={text('common.loading')}
        style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: space(3) }}
      >
        <Picture source={images.IC_XQB_logo} width={size(80)} height={size(80)} />
        <Picture source={images.IC_SplashScreen_Separater_ICON} width={size(96)} height={size(13)} />
        <Picture source={images.IC_SplashScreen_ICON} width={size(96)} height={size(96)} />
      </View>
      {forCustomer(true, false) && (
        <View style={{ alignItems: 'center', gap: space(1), paddingBottom: space(2) }}>
          <TextView weight="semibold" color="white">
            Now with
          </TextView>
          <Picture source={images.IC_TandorPayLogo} width={96} height={120} />
        </View>
      )}
    </BrandGround>
  )
}
