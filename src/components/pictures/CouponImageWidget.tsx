import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useTheme } from '../theme'
import { Picture } from './Picture'
import type { PictureSource } from './Picture'

type Props = {
  /** The two halves of the coupon. They have the same colours in dark mode, so the text on them must, too. */
  leftImage: PictureSource
  rightImage: PictureSource
  /** A base size for `theme.size`. The coupon grows with its text. */
  height: number
  /** Drawn over the left half. */
  leftChildren?: ReactNode
  /** A logo in the middle of the right half. */
  rightWaterMark?: Readonly<{ enabled?: boolean; image?: PictureSource; tintColor?: string }>
  rootStyle?: StyleProp<ViewStyle>
}

const Half = ({ source, side }: { source: PictureSource; side: 'Left' | 'Right' }) => (
  <View testID={`itbEvoucher${side}Background`} style={StyleSheet.absoluteFill}>
    <Picture source={source} width="100%" height="100%" fit="fill" isDirected />
  </View>
)

/** A card in the shape of a coupon, with its torn-off part at the end. */
export function CouponImageWidget(props: Props) {
  const { leftImage, rightImage, height, leftChildren, rightWaterMark = {}, rootStyle } = props
  const { size, space } = useTheme()
  const { enabled, image, tintColor } = rightWaterMark
  return (
    <View style={[styles.coupon, { minHeight: size(height) }, rootStyle]}>
      <View style={styles.left}>
        <Half source={leftImage} side="Left" />
        {leftChildren}
      </View>
      <View style={[styles.right, { paddingEnd: space(1) }]}>
        <Half source={rightImage} side="Right" />
        {enabled && image !== undefined && (
          <View testID="itbEvoucherLogo" style={styles.logo}>
            <Picture source={image} width="100%" height="100%" tint={tintColor} />
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  coupon: { flexDirection: 'row' },
  left: { width: '70%' },
  right: { width: '30%', alignItems: 'center', justifyContent: 'center' },
  logo: { width: '55%', aspectRatio: 55 / 40 },
})
