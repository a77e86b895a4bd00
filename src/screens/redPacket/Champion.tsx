import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { hasExpired } from '@/core/records/redPacket'
import type { PacketClaim, RedPacketSummary } from '@/core/records/redPacket'
import type { Wording } from '@/core/text/markup'
import { formatWording } from '@/core/values/paths'
import { useText } from '@/localisation/strings'
import { amountText, figureText } from './packetTexts'

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    words: { gap: space(1), alignItems: 'center' },
    centred: { textAlign: 'center' },
    /** The figures stand side by side, or below each other if they are too wide. */
    band: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      rowGap: space(2),
      alignSelf: 'stretch',
      marginTop: space(2),
      paddingVertical: space(2),
      borderRadius: radius.card,
      backgroundColor: uiColors.accentTint,
    },
    figure: { flexGrow: 1, minWidth: '50%', maxWidth: '100%', alignItems: 'center' },
  })

function Figure({ label, children }: { label: string; children: Wording }) {
  const styles = useStyles(makeStyles)
  return (
    <View style={styles.figure}>
      <TextView isWording kind="caption" color="textMuted">
        {label}
      </TextView>
      <TextView isWording weight="bold" style={styles.centred}>
        {children}
      </TextView>
    </View>
  )
}

const PART_OF_WHOLE = '{part}<gray>/{whole}</gray>'

type Props = { packet: RedPacketSummary; claims: readonly PacketClaim[] }

/** The packet's sender, the champion (first in the bank's list of claims), and how much was claimed so far. */
export function Champion({ packet, claims: [first, ...others] }: Props) {
  const { senderName = '-', amount = '0', userCount = '0' } = packet
  const styles = useStyles(makeStyles)
  const text = useText()
  const [from, whose, what] = [
    text('common.redPacketPacketFrom'),
    text('common.redPacketApostrophe'),
    text('common.redPacketPacket'),
  ]
  return (
    <View style={styles.words}>
      {hasExpired(packet) && (
        <TextView isWording kind="caption" weight="bold" color="error" style={styles.centred}>
          {text('common.redPacketExpired')}
        </TextView>
      )}
      <TextView isWording style={styles.centred}>
        {formatWording(`${from} <bold>{senderName}${whose}</bold> ${what}`.trim(), { senderName })}
      </TextView>
      <TextView isWording role="heading" kind="figure" weight="bold" color="accentText" style={styles.centred}>
        {text('common.redPacketChampion')}
      </TextView>
      <TextView kind="heading" color="accentText" style={styles.centred}>
        {first?.Name ?? '-'}
      </TextView>
      <View style={styles.band}>
        <Figure label={text('common.redPacketAmount')}>
          {formatWording(PART_OF_WHOLE, { part: figureText(first?.SumAmount ?? '0'), whole: amountText(amount) })}
        </Figure>
        <Figure label={text('common.redPacketOpened')}>
          {formatWording(PART_OF_WHOLE, { part: String(first ? others.length + 1 : 0), whole: userCount })}
        </Figure>
      </View>
    </View>
  )
}
