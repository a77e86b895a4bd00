import { StyleSheet, View } from 'react-native'
import { Separator } from '@/components/layout/Separator'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { PacketClaim } from '@/core/records/redPacket'
import { useText } from '@/localisation/strings'
import { PacketRow } from './PacketRow'
import { amountText, timeText } from './packetTexts'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    card: { backgroundColor: uiColors.card },
    top: { borderTopStartRadius: radius.card, borderTopEndRadius: radius.card },
    end: { paddingBottom: space(3), borderBottomStartRadius: radius.card, borderBottomEndRadius: radius.card },
    heading: { padding: space(4), paddingBottom: space(2) },
    place: {
      width: size(30),
      height: size(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size(15),
      backgroundColor: uiColors.accentTint,
    },
    champion: { backgroundColor: uiColors.accentBackground },
  })

type Props = { claim: PacketClaim; place: number; isLast: boolean }

/** Somebody's share, by its place. All rows together look like one card. */
export function LeaderboardRow({ claim: { Name = '-', TransactionTime, Amount }, place, isLast }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const isFirst = place === 0
  return (
    <View style={[styles.card, isFirst && styles.top, isLast && styles.end]}>
      {isFirst && (
        <TextView isWording role="heading" kind="heading" weight="bold" style={styles.heading}>
          {text('common.redPacketLeaderboard')}
        </TextView>
      )}
      {place > 1 && <Separator />}
      <PacketRow
        start={
          <View style={[styles.place, isFirst && styles.champion]}>
            <TextView weight="bold" color={isFirst ? 'white' : 'text'}>
              {place + 1}
            </TextView>
          </View>
        }
        title={Name}
        time={timeText(TransactionTime)}
        amount={amountText(Amount)}
        isFirst={isFirst}
      />
    </View>
  )
}
