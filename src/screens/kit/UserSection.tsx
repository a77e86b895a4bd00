/*
 * Shows the widgets for a user's picture, name and QR code in different settings, below a tab
 * header. The picture and the avatars get only flags and a type, no user, so they have to find the
 * user themselves. The button leads to ProfileDetailScreen with the identifier of another
 * customer.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TabMenuHeader } from '@/components/tabs/TabMenuHeader'
import { useTheme } from '@/components/theme'
import { UserAvatarType } from '@/core/constants'
import { navigate } from '@/navigation/navigator'
import { QrCode } from '@/widgets/display/QrCode'
import { UserAvatar } from '@/widgets/person/UserAvatar'
import { UserProfilePicture } from '@/widgets/person/UserProfilePicture'
import { Section } from './Section'

/** Opens a customer's profile as agents and the bank's staff see it. */
const openManaged = () =>
  navigate('ProfileDetailScreen', { userIdentifier: '09250000002', isManageUser: true, transactionPageId: 'XLMQN' })

/** The user's picture, name and QR code. */
export function UserSection() {
  const { uiColors, radius, space } = useTheme()
  // Index of the selected title, starting with 'Menu' at 0. onTitlePress sets it directly and so
  // has to report an index. Only the header uses it: the widgets below stay the same on both tabs.
  const [position, setPosition] = useState(0)
  return (
    <Section title="User">
      <TabMenuHeader titles={['Menu', 'Wallets']} position={position} onTitlePress={setPosition} />
      <UserProfilePicture isEdit />
      <UserAvatar showWelCome showAvatar />
      <UserAvatar type={UserAvatarType.GenerateQRCode} showMobile />
      <View style={{ padding: space(2), borderRadius: radius.card, backgroundColor: uiColors.accentBackground }}>
        <UserAvatar type={UserAvatarType.SideMenu} showAvatar showMobile displayAsMask={{ enabled: true }} />
      </View>
      <Button title="Profile of a managed user" variant="border" isDisableAfterClick={false} onPress={openManaged} />
      <View style={{ alignItems: 'flex-start' }}>
        <QrCode text="260312140533001" label="Transaction" />
      </View>
    </Section>
  )
}
