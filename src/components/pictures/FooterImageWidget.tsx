import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { images } from '@/assets/images'
import { resolveIcon } from '@/assets/resolveIcon'
import { useTheme } from '../theme'
import { ConfiguredIcon } from './ConfiguredIcon'
import { Picture } from './Picture'

type Props = {
  /** `width` is a base size for a quarter of the picture's width. Without a `url`, the login's picture is shown. */
  logoData?: Readonly<{ default?: boolean; url?: string; width?: number }>
  style?: StyleProp<ViewStyle>
}

/** A wide picture at the foot of a page. */
export function FooterImageWidget({ logoData, style }: Props) {
  const { isNight, size } = useTheme()
  if (!logoData) return <View style={style} />
  const height = size(logoData.width ?? 60)
  const sides = { width: 4 * height, height }
  const login = isNight ? images.IMG_LOGIN_DARK : images.IMG_LOGIN
  const isOwn = logoData.default || !logoData.url
  return (
    <View style={[{ alignItems: 'center' }, style]}>
      {isOwn ? <Picture source={login} {...sides} /> : <ConfiguredIcon icon={resolveIcon(logoData.url)} {...sides} />}
    </View>
  )
}
