import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { UserAvatarType } from '@/core/constants'
import type { AvatarPlace } from '@/core/constants'
import { dimens } from '@/core/theme/dimensions'
import { maskString } from '@/core/text/formats'
import { useText } from '@/localisation/strings'
import { openRoute } from '@/navigation/navigator'
import { forCustomer } from '@/platform/app/build'
import type { UserAccount } from '@/store/account'
import { getUserParams } from '@/store/bindings'
import { avatarLooks } from './avatarLooks'
import { Photo } from './Photo'
import { usePerson } from './usePerson'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
    /** Space for the focus ring. */
    button: { marginHorizontal: -space(1), paddingHorizontal: space(1) },
    picture: { overflow: 'hidden' },
    above: { marginBottom: space(1) },
    words: { flex: 1 },
    centred: { textAlign: 'center' },
  })

function openProfile() {
  const { screenName, viewUserProfilePageID } = getUserParams()
  openRoute(screenName || 'ProfileScreenV2', {
    page_id: viewUserProfilePageID,
    name: 'My Profile',
    title: 'My Profile',
  })
}

type Props = {
  type?: AvatarPlace
  /** The account of another person. The default is the logged-in user. */
  account?: UserAccount
  showAvatar?: boolean
  /** Puts a small picture above the name, where there is no space for both beside each other. */
  isNarrow?: boolean
  /** Puts "Welcome Back" before the name. */
  showWelCome?: boolean
  showMobile?: boolean
  displayAsMask?: Parameters<typeof maskString>[1]
}

/** The name of a user, with picture, number and kind of customer where they are wanted. */
export function UserAvatar({ type = UserAvatarType.LoginWithBiometric, account, ...shows }: Props) {
  const { icon, size, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { picture, category, consumerType, ...person } = usePerson(account)
  const look = avatarLooks[type]
  const name = shows.showWelCome ? `${text('lbl.welcomeBack')} ${person.name}` : person.name.toUpperCase()
  const number = maskString(person.number || '-', { lastCharacters: 4, ...shows.displayAsMask })
  const kinds = look.hasKind && forCustomer(true, false) ? [category, consumerType] : []
  const lines = [shows.showMobile && number, ...kinds].filter((line) => !!line)
  const align = look.isCentred && styles.centred

  const side = size(shows.isNarrow ? 45 : dimens.userAvatarImageHeightWidth)
  const photo = shows.showAvatar && (
    <View
      style={[styles.picture, { width: side, height: side, borderRadius: side / 2 }, shows.isNarrow && styles.above]}
    >
      <Photo picture={picture} side={side} />
    </View>
  )
  const content = (
    <>
      {!shows.isNarrow && photo}
      <View style={styles.words}>
        {shows.isNarrow && photo}
        <TextView {...look.name} numberOfLines={shows.showWelCome ? 1 : undefined} style={align}>
          {name}
        </TextView>
        {lines.map((line, index) => (
          <TextView key={index} {...look.number} numberOfLines={1} style={align}>
            {line}
          </TextView>
        ))}
      </View>
    </>
  )
  if (!look.opensProfile) return <View style={styles.row}>{content}</View>
  return (
    <TouchableButton
      label={[name, ...lines, text('common.profile')].join(', ')}
      onPress={openProfile}
      style={[styles.row, styles.button]}
    >
      {content}
      <Picture source={images.IC_RightArrow} width={icon.row} height={icon.row} tint={uiColors.white} isDirected />
    </TouchableButton>
  )
}
