import { useEffect } from 'react'
import { View } from 'react-native'
import { UserAvatarType } from '../core/constants'
import { usePreference } from '../store/preferences'
import { useField } from './field'
import type { WidgetProps } from './field'
import { UserAvatar } from './UserAvatar'

/** Greets the user who is known from the last login, and sends their login name. */
export function AvatarField({ style }: WidgetProps) {
  const { input_type, set } = useField()
  const user = usePreference('LOGINUSERNAME')
  useEffect(() => set(user), [set, user])
  const type = input_type === 'avatarwidget' ? UserAvatarType.Profile : UserAvatarType.LoginWithBiometric
  return (
    <View style={style}>
      <UserAvatar type={type} showWelCome />
    </View>
  )
}
