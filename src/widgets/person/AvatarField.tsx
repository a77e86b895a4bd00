import { use } from 'react'
import { View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { UserAvatarType } from '@/core/constants'
import { isURL } from '@/core/values/validators'
import { useText } from '@/localisation/strings'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { PictureButton } from '../entry/PictureButton'
import { ReceiptContext } from '../receipt/context'
import { UserAvatar } from './UserAvatar'

/** Shows a picture only if the bank's answer contains it, and loads none from other addresses. */
function BoundPicture({ path }: { path?: string }) {
  const { read, options } = useField()
  const text = useText()
  const picture = read(path)
  if (typeof picture !== 'string' || isURL(picture)) return <TextView>NA</TextView>
  return <PictureButton source={picture} label={options.label ?? text('common.profile')} />
}

/** Greets the user by name. On the login page, it is the name from the last login. */
export function AvatarField({ style }: WidgetProps) {
  const { input_type, options } = useField()
  const { userAvatarType = UserAvatarType.LoginWithBiometric } = use(ReceiptContext)
  const type = input_type === 'avatarwidget' ? UserAvatarType.Profile : userAvatarType
  const { enabled, bindFrom } = options.isShowAvatar ?? {}
  return (
    <View style={style}>{enabled ? <BoundPicture path={bindFrom} /> : <UserAvatar type={type} showWelCome />}</View>
  )
}
