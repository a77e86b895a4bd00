import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { LoadedView } from '@/components/states/LoadedView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readBatch, readPacketClaims } from '@/core/records/redPacket'
import type { RedPacketSummary } from '@/core/records/redPacket'
import { getValueUsingKey } from '@/core/values/paths'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { asOne } from '@/navigation/loading/asOne'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { goBack, goHome, navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { AppCache } from '@/store/preferences'
import { Champion } from './Champion'
import { LeaderboardRow } from './LeaderboardRow'
import { PacketPage } from './PacketPage'
import { WinDialog } from './WinDialog'

const makeStyles = ({ radius, size, space }: Theme) =>
  StyleSheet.create({
    pill: {
      marginEnd: space(2),
      paddingVertical: space(1),
      paddingHorizontal: space(3),
      borderRadius: radius.sheet,
      backgroundColor: 'rgba(0, 0, 0, 0.2)',
    },
    /** About as high as the content that will replace it. */
    state: { minHeight: size(170) },
  })

/** Only for the sender, since it opens the page with the password. */
function InfoButton({ packet }: { packet: RedPacketSummary }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const label = text('common.redPacketPacketInfo')
  const data = { ...packet, isFromList: true }
  return (
    <TouchableButton
      label={label}
      onPress={() => navigate('RedPacketInfoScreen', { savedData: { apiResponse: { data } } })}
    >
      <View style={styles.pill}>
        <TextView isWording kind="caption" weight="bold" color="white">
          {label}
        </TextView>
      </View>
    </TouchableButton>
  )
}

/** Shows who has sent a packet, and who has claimed how much of it. */
export function RedPacketDetailsScreen() {
  const { batchId = '', isClaimed = false, userClaimedAmount } = useParams('RedPacketDetailsScreen')
  const styles = useStyles(makeStyles)
  const text = useText()
  const userIdentifier = AppCache.get('LOGINUSERNAME')
  const info = useLoaded('GET_RED_PACKET', { userIdentifier, batchUniqueId: batchId })
  const shares = useLoaded('GET_RED_PACKET_CLAIMS', { userIdentifier, ReferenceTransactionId: batchId })
  // The claim screen has passed the amount, so the dialog doesn't wait for the requests above.
  const [isWinShown, setWinShown] = useState(isClaimed && userClaimedAmount !== undefined)
  const loaded = asOne(info, shares)
  const packet = readBatch(getValueUsingKey('data.StockBatchList', info.answer), batchId)
  const claims = readPacketClaims(getValueUsingKey('data.TransactionHistoryList', shares.answer)) ?? []
  const isSender = packet.senderMobile === userIdentifier
  // After a claim, Back would lead to its form again.
  const leave = isClaimed ? goHome : goBack
  useBackPress(leave)
  return (
    <PacketPage
      title={text('common.redPacketTitle')}
      onBackPress={leave}
      menu={isSender && <InfoButton packet={packet} />}
      banner={images.ic_trophy}
      rows={
        loaded.status === 'ready'
          ? claims.map((claim, position) => (
              <LeaderboardRow
                key={position}
                claim={claim}
                position={position}
                isLast={position === claims.length - 1}
              />
            ))
          : []
      }
    >
      <View style={loaded.status !== 'ready' && styles.state}>
        <LoadedView {...loaded} isEmpty={false}>
          <Champion packet={packet} claims={claims} />
        </LoadedView>
      </View>
      {isWinShown && <WinDialog amount={userClaimedAmount ?? ''} onClose={() => setWinShown(false)} />}
    </PacketPage>
  )
}
