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
    rank: {
      width: size(30),
      height: size(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size(15),
      backgroundColor: uiColors.accentTint,
    },
    champion: { backgroundColor: uiColors.accentBackground },
  })

type Props = { claim: PacketClaim; position: number; isLast: boolean }

/** A claimed share with its rank. All rows together look like one card. */
export function LeaderboardRow({ claim: { Name = '-', TransactionTime, Amount }, position, isLast }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const isFirst = position === 0
  return (
    <View style={[styles.card, isFirst && styles.top, isLast && styles.end]}>
      {isFirst && (
        <TextView isWording role="heading" kind="heading" weight="bold" style={styles.heading}>
          {text('common.redPacketLeaderboard')}
        </TextView>
      )}
      {position > 1 && <Separator />}
      <PacketRow
        start={
          <View style={[styles.rank, isFirst && styles.champion]}>
            <TextView weight="bold" color={isFirst ? 'white' : 'text'}>
              {position + 1}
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
