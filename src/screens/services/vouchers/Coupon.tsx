import { StyleSheet, View } from 'react-native'
import { EVOUCHER } from '@/assets/images'
import { CouponImageWidget } from '@/components/pictures/CouponImageWidget'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    words: { flex: 1, justifyContent: 'center', paddingHorizontal: space(3) },
  })

type Props = Readonly<{ name?: string; logo?: string; isDark?: boolean }>

/** A category as a coupon, with the logo of its company. */
export function Coupon({ name, logo, isDark }: Props) {
  const styles = useStyles(makeStyles)
  return (
    <CouponImageWidget
      leftImage={isDark ? EVOUCHER.IMG_EVOUCHER_COUPON_BLACK_LEFT : EVOUCHER.IMG_EVOUCHER_COUPON_WHITE_LEFT}
      rightImage={isDark ? EVOUCHER.IMG_EVOUCHER_COUPON_BLACK_RIGHT : EVOUCHER.IMG_EVOUCHER_COUPON_WHITE_RIGHT}
      height={50}
      leftChildren={
        <View style={styles.words}>
          <TextView weight="bold" color={isDark ? 'white' : 'black'} numberOfLines={2}>
            {name}
          </TextView>
        </View>
      }
      rightWaterMark={{ enabled: logo !== undefined, image: logo }}
    />
  )
}
