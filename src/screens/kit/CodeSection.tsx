import { View } from 'react-native'
import { EVOUCHER, images } from '@/assets/images'
import { TextView, useTheme } from '@/components'
import { showToast } from '@/navigation/overlays/toast'
import { CouponImageWidget, FooterImageWidget, NfcWidget, RotateNumberWidget } from '@/widgets'
import { Section } from './Section'

/** An example of a password, an NFC tag, a coupon and a footer. */
export function CodeSection() {
  const { space } = useTheme()
  return (
    <Section title="Codes and coupons">
      <RotateNumberWidget finalString="k7@Rq2#Mz9" />
      <NfcWidget onPress={() => showToast('Pressed')} />
      <CouponImageWidget
        leftImage={EVOUCHER.IMG_EVOUCHER_COUPON_BLACK_LEFT}
        rightImage={EVOUCHER.IMG_EVOUCHER_COUPON_BLACK_RIGHT}
        height={50}
        leftChildren={
          <View style={{ flex: 1, justifyContent: 'center', paddingHorizontal: space(3) }}>
            <TextView weight="bold" color="white" numberOfLines={2}>
              Films and music
            </TextView>
          </View>
        }
        rightWaterMark={{ enabled: true, image: images.IC_SCRATCH_CARD }}
      />
      <FooterImageWidget logoData={{ default: true, width: 40 }} />
    </Section>
  )
}
