import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { LogoMark } from '@/components/pictures/LogoMark'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { UserAvatarType } from '@/core/constants'
import { useWallets } from '@/navigation/loading/useWallets'
import { getCurrencyCode } from '@/store/bindings'
import { UserAvatar } from '@/widgets/person/UserAvatar'
import { UserProfilePicture } from '@/widgets/person/UserProfilePicture'
import { balanceOf, BalanceText } from '@/widgets/wallet/balance'
import type { Profile } from './useProfile'

const makeStyles = ({ uiColors, radius, sheet, space }: Theme) =>
  StyleSheet.create({
    background: { backgroundColor: uiColors.accentBackground },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(3),
      paddingHorizontal: space(4),
      paddingBottom: space(4),
    },
    words: { flex: 1, gap: space(1) },
    /** One pixel longer than the background. Otherwise browsers may draw a line in the background's colour below it. */
    edge: { ...sheet, height: radius.sheet + 1, marginBottom: -1 },
  })

const { SideMenu, ProfileFromSideMenu } = UserAvatarType

type Props = {
  /** It should have no corner and no logo, since this component draws them. */
  toolbar: ReactNode
  /** The logged-in user's, unless given. */
  profile?: Pick<Profile, 'isOwn' | 'person' | 'account'>
  /** Whether the user can change the photo. */
  isEdit?: boolean
  hasBalance?: boolean
}

/** The photo, name and balance of a person, above their details. */
export function ProfileHead({ toolbar, profile, isEdit = false, hasBalance = true }: Props) {
  const styles = useStyles(makeStyles)
  const { person, account } = profile ?? {}
  // A press on the name always opens the logged-in user's profile, which would be wrong for another person.
  const opensProfile = profile?.isOwn
  const { answer: ownWallets, load } = useWallets()
  // Home may not have loaded the balance yet.
  const isUnknown = hasBalance && !person && !ownWallets
  useEffect(() => {
    if (isUnknown) void load()
  }, [isUnknown, load])
  return (
    <View style={styles.background}>
      {toolbar}
      <LogoMark />
      <View style={styles.head}>
        <UserProfilePicture isManageUser={person !== undefined} file={account?.photo} isEdit={isEdit} />
        <View style={styles.words}>
          <UserAvatar type={opensProfile ? SideMenu : ProfileFromSideMenu} account={person} showMobile />
          {hasBalance && (
            <BalanceText
              amount={person ? account?.balance : balanceOf(ownWallets)}
              currency={getCurrencyCode()}
              kind="heading"
              color="white"
              numberOfLines={2}
              testLabel="tvTotalWallets"
            />
          )}
        </View>
      </View>
      <View style={styles.edge} />
    </View>
  )
}
