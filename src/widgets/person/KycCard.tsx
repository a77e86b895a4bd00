import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { images } from '@/assets/images'
import { CardView } from '@/components/layout/CardView'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { KYC_Update_Status_Type as State } from '@/core/constants'
import type { ServiceItem } from '@/core/records/services'
import { useText } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { useAccount } from '@/store/account'
import { usePreference } from '@/store/preferences'

type Look = Readonly<{ title: readonly TranslationKey[]; description: TranslationKey; isWaiting?: true }>

const upgrade: Look = {
  title: ['lbl.menu.upgrade', 'lbl.menu.velmoraLevel'],
  description: 'lbl.menu.toUnloackNewFeatures',
}
const pending: Look = {
  title: ['common.YourKycApprovalIsPending'],
  description: 'common.YourKycApprovalIsPending.Sub',
  isWaiting: true,
}
const failed: Look = {
  title: ['common.YourKycVerificationFailed'],
  description: 'common.YourKycVerificationFailed.sub',
}

/** By the state of the user's last request. All other states show `upgrade`. */
const looks = new Map<string, Look | undefined>([
  [State.PROCESSED, undefined],
  [State.WAITING_FOR_APPROVAL, pending],
  [State.WAITING_FOR_REVIEW, pending],
  [State.REJECTED, failed],
  [State.EXPIRED_REQUEST, failed],
])

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      paddingStart: space(3),
      backgroundColor: uiColors.accentTint,
      boxShadow: 'none',
    },
    words: { flex: 1 },
  })

type Props = {
  /** The bank's service for the upgrade. Without it, there is no card. */
  item: ServiceItem | undefined
  style?: StyleProp<ViewStyle>
}

/** Shows users without full KYC the state of their request, or lets them start one. */
export function KycCard({ item, style }: Props) {
  const { account, isFullKyc } = useAccount()
  const state = usePreference('CurrentStateExternalId')
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const look = looks.has(state) ? looks.get(state) : upgrade
  if (!item || !account || isFullKyc || !look) return null

  const title = look.title
    .map((key) => text(key))
    .join(' ')
    .trim()
  const description = text(look.description)
  const words = (
    <View style={styles.words}>
      <TextView isWording weight="bold" color="accentText">
        {title}
      </TextView>
      <TextView isWording kind="caption">
        {description}
      </TextView>
    </View>
  )
  if (look.isWaiting) return <CardView style={[styles.card, style]}>{words}</CardView>
  return (
    <CardView
      label={`${title} ${description}`}
      onPress={() => onPressDynamicNavigation(item)}
      testLabel="btnUpgrad"
      style={[styles.card, style]}
    >
      {words}
      <Picture source={images.IC_RightArrow} width={icon.row} height={icon.row} tint={uiColors.text} isDirected />
    </CardView>
  )
}
