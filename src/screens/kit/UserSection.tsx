import { useState } from 'react'
import { View } from 'react-native'
import { TabMenuHeader } from '@/components/tabs/TabMenuHeader'
import { useTheme } from '@/components/theme'
import { UserAvatarType } from '@/core/constants'
import { QrCode } from '@/widgets/display/QrCode'
import { UserAvatar } from '@/widgets/person/UserAvatar'
import { UserProfilePicture } from '@/widgets/person/UserProfilePicture'
import { Section } from './Section'

/** Who somebody is, and what others scan. */
export function UserSection() {
  const { inks, radius, space } = useTheme()
  const [position, setPosition] = useState(0)
  return (
    <Section title="User">
      <TabMenuHeader titles={['Menu', 'Wallets']} position={position} onTitlePress={setPosition} />
      <UserProfilePicture isEdit />
      <UserAvatar showWelCome showAvatar />
      <UserAvatar type={UserAvatarType.GenerateQRCode} showMobile />
      <View style={{ padding: space(2), borderRadius: radius.card, backgroundColor: inks.ground }}>
        <UserAvatar type={UserAvatarType.SideMenu} showAvatar showMobile displayAsMask={{ enabled: true }} />
      </View>
      <View style={{ alignItems: 'flex-start' }}>
        <QrCode text="260312140533001" label="Transaction" />
      </View>
    </Section>
  )
}
