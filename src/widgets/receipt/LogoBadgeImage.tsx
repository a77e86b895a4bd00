import { View } from 'react-native'
import { images } from '@/assets/images'
import type { ImageKey } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { useTheme } from '@/components/theme'
import { dimens } from '@/core/theme/dimensions'
import { readOwn } from '@/core/values/objects'
import { useField } from '../field'
import type { WidgetProps } from '../field'

type Badge = Readonly<{ image: ImageKey; isGrey?: true }>

/** How far the user's account is. Any other name stands for the app's own icon. */
const badges: Readonly<Record<string, Badge>> = {
  'badge-verified': { image: 'IC_BADGE_VERIFIED' },
  'badge-pending': { image: 'IC_BADGE_PENDING', isGrey: true },
  'badge-inprogress': { image: 'IC_BADGE_INPROCESS', isGrey: true },
}

/** The app's icon or a badge. */
export function LogoBadgeImage({ style }: WidgetProps) {
  const { logo = {} } = useField().options
  const { inks, size } = useTheme()
  const badge = readOwn(badges, logo.url ?? '') as Badge | undefined
  const side = size(badge ? dimens.profilePicWidthHeight : dimens.LoginImageWidthHeight)
  return (
    <View style={[{ alignItems: 'center' }, style]}>
      {logo.default && (
        <Picture
          source={images[badge?.image ?? 'IC_APP_ICON']}
          width={side}
          height={side}
          tint={badge?.isGrey && inks.quiet}
        />
      )}
    </View>
  )
}
