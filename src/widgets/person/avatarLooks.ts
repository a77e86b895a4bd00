import type { TextViewProps } from '@/components/text/TextView'
import { UserAvatarType } from '@/core/constants'
import type { AvatarPlace } from '@/core/constants'
import type { UiColor } from '@/core/theme/uiColors'

type Words = Pick<TextViewProps, 'kind' | 'weight'> & { color: UiColor }
type Look = Readonly<{
  name: Words
  number: Words
  isCentred?: true
  /** Shows the kind of customer. */
  hasKind?: true
  /** A press opens the user's profile. */
  opensProfile?: true
}>

const onPage: Look = { name: { weight: 'bold', color: 'accentText' }, number: { color: 'textMuted' } }
const onAccent: Look = {
  name: { kind: 'heading', weight: 'bold', color: 'white' },
  number: { color: 'white' },
  hasKind: true,
}

/** By the part of the app that shows the name. */
export const avatarLooks: Readonly<Record<AvatarPlace, Look>> = {
  [UserAvatarType.SideMenu]: { ...onAccent, opensProfile: true },
  [UserAvatarType.ProfileFromSideMenu]: onAccent,
  [UserAvatarType.LoginWithBiometric]: onPage,
  [UserAvatarType.Profile]: onPage,
  [UserAvatarType.Steeper]: onPage,
  [UserAvatarType.GenerateQRCode]: {
    name: { kind: 'heading', weight: 'bold', color: 'textMuted' },
    number: { kind: 'figure', weight: 'bold', color: 'textMuted' },
    isCentred: true,
  },
}
