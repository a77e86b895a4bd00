import { use, useState } from 'react'
import { View } from 'react-native'
import { images } from '@/assets/images'
import type { ImageKey } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { UserAvatarType } from '@/core/constants'
import { dimens } from '@/core/theme/dimensions'
import { DateTimeUtils } from '@/core/time/dateTime'
import { readOwn } from '@/core/values/objects'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { ReceiptContext } from './context'

type Badge = Readonly<{ image: ImageKey; isGrey?: true }>

/** The badges for the state of the user's account. Any other name means the app's icon. */
const badges: Readonly<Record<string, Badge>> = {
  'badge-verified': { image: 'IC_BADGE_VERIFIED' },
  'badge-pending': { image: 'IC_BADGE_PENDING', isGrey: true },
  'badge-inprogress': { image: 'IC_BADGE_INPROCESS', isGrey: true },
}

/** The app's icon or a badge. On pages that create QR codes, the time is below the icon. A login has it at its start. */
export function LogoBadgeImage({ style }: WidgetProps) {
  const field = useField()
  const { logo = {} } = field.options
  const isLogin = field.isLogin()
  const hasTime = use(ReceiptContext).userAvatarType === UserAvatarType.GenerateQRCode && logo.url === undefined
  const [opened] = useState(() => new Date())
  const { uiColors, size, space } = useTheme()
  const badge = readOwn(badges, logo.url ?? '') as Badge | undefined
  const usualSide = badge ? dimens.profilePicWidthHeight : dimens.LoginImageWidthHeight
  const side = size(isLogin ? 2.5 * dimens.icon_header_width_height : usualSide)
  return (
    <View style={[{ alignItems: isLogin ? 'flex-start' : 'center', gap: space(2) }, style]}>
      {logo.default && (
        <Picture
          source={images[badge?.image ?? 'IC_APP_ICON']}
          width={side}
          height={side}
          tint={badge?.isGrey && uiColors.textMuted}
        />
      )}
      {hasTime && (
        <TextView weight="semibold" color="textMuted" testLabel="tvDateTime">
          {DateTimeUtils.convertDate(opened, 'dddd, D MMMM YYYY - HH: mm: ss')}
        </TextView>
      )}
    </View>
  )
}
