import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Button } from '@/components/buttons/Button'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { getCardStyle } from '@/components/layout/CardView'
import { PageFoot } from '@/components/layout/PageFoot'
import { Separator } from '@/components/layout/Separator'
import { Picture } from '@/components/pictures/Picture'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { hasExpired } from '@/core/records/redPacket'
import type { RedPacketSummary } from '@/core/records/redPacket'
import { plainWords } from '@/core/text/markup'
import { isObjectEmpty } from '@/core/values/objects'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { goBack, goHome, openRoute, returnTo } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { copy } from '@/navigation/phone/copy'
import { share } from '@/navigation/phone/share'
import { BuildOptions, forCustomer } from '@/platform/app/build'
import { findDetail, useAccount } from '@/store/account'
import { getUserParams } from '@/store/bindings'
import { PacketPage } from './PacketPage'
import { writePacketLink } from './packetLink'
import { amountText } from './packetTexts'

const makeStyles = (theme: Theme) => {
  const { uiColors, radius, size, space } = theme
  return StyleSheet.create({
    centred: { textAlign: 'center' },
    password: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: space(3),
      paddingHorizontal: space(4),
      borderWidth: 1,
      borderColor: uiColors.accent,
      borderRadius: radius.card,
      backgroundColor: uiColors.accentTint,
    },
    digits: { letterSpacing: size(8) },
    note: { flexDirection: 'row', gap: space(2) },
    words: { flex: 1 },
    share: { alignSelf: 'center', alignItems: 'center', gap: space(1) },
    tile: {
      ...getCardStyle(theme),
      width: size(50),
      height: size(50),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.sheet,
    },
  })
}

/** The password that friends need to claim a share. A press copies it. */
function Password({ password }: { password: string }) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <TouchableButton
      label={`${text('passbook.copy')} ${password}`}
      onPress={() => void copy(password, text('common.redPacketCopyCode'))}
      style={styles.password}
    >
      <TextView kind="figure" weight="bold" color="accentText" testLabel="tvPacketPassword" style={styles.digits}>
        {password}
      </TextView>
      <SvgIcon name={forCustomer('ic_copy_ca', 'ic_copy_pa')} width={icon.row} height={icon.row} />
    </TouchableButton>
  )
}

/** Shares the link and the password with friends. Builds without an address for such links don't have this button. */
function ShareButton({ packet }: { packet: RedPacketSummary }) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { account } = useAccount()
  const { RedPacketUrl } = BuildOptions.url
  if (!RedPacketUrl || hasExpired(packet)) return null

  const shareLink = () => {
    const link = writePacketLink(RedPacketUrl, packet, findDetail(account, getUserParams().fullname))
    const words = [text('common.redPacketShareMessage1'), packet.password, text('common.redPacketShareMessage2'), link]
    void share({ message: words.join('') })
  }
  return (
    <TouchableButton label={text('common.redPacketShareLink')} onPress={shareLink} style={styles.share}>
      <View style={styles.tile}>
        <SvgIcon name={forCustomer('ic_share_ca', 'ic_share_pa')} width={icon.bar} height={icon.bar} />
      </View>
      <TextView isWording weight="bold" color="white">
        {text('common.redPacketShareLink')}
      </TextView>
    </TouchableButton>
  )
}

/** The password and the link of the user's packet. After its creation, Back leads home, not to the form again. */
export function RedPacketInfoScreen() {
  const { savedData } = useParams('RedPacketInfoScreen')
  const packet = savedData?.apiResponse?.data ?? {}
  const { amount, password, isFromList = false } = packet
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const isMissing = isObjectEmpty(packet)
  const isCreated = savedData?.apiResponse !== undefined
  useEffect(() => {
    if (!isMissing) return
    // The answer to a new packet had no data, but the list shows it. From the form, the user could pay again.
    if (!isCreated) goBack()
    else if (!returnTo('RedPacketScreen')) goHome()
  }, [isMissing, isCreated])
  useBackPress(isFromList ? undefined : goHome)
  if (isMissing) return null
  return (
    <PacketPage
      title={text(isFromList ? 'common.redPacketPacketInfo' : 'common.redPacketCreated')}
      onBackPress={isFromList ? goBack : undefined}
      foot={
        <PageFoot>
          <ShareButton packet={packet} />
          {!isFromList && <Button title={text('lbl.backToHome')} variant="white" onPress={goHome} />}
        </PageFoot>
      }
    >
      <TextView kind="title" weight="bold" color="accentText" style={styles.centred}>
        {amountText(amount)}
      </TextView>
      <Separator />
      {hasExpired(packet) ? (
        <TextView isWording weight="bold" color="error" style={styles.centred}>
          {text('common.redPacketExpired')}
        </TextView>
      ) : (
        <TextView isWording style={styles.centred}>
          {text('common.redPacketSharePassword')}
        </TextView>
      )}
      {password !== undefined && <Password password={password} />}
      <Separator />
      <View style={styles.note}>
        <Picture source={images.ic_info_ca} width={icon.row} height={icon.row} tint={uiColors.accentText} />
        <TextView isWording kind="caption" color="textMuted" style={styles.words}>
          {text('common.redPacketNote')}
        </TextView>
      </View>
      <TouchableButton
        label={plainWords(text('common.redPacketTerms'))}
        onPress={() => openRoute('TermsAndConditionScreen?page_id=2crrL')}
      >
        <TextView isWording color="accentText" style={styles.centred}>
          {text('common.redPacketTerms')}
        </TextView>
      </TouchableButton>
    </PacketPage>
  )
}
