import { StyleSheet } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { CardView } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { asText } from '@/core/values/convert'
import type { UiColor } from '@/core/theme/uiColors'
import { standsOut, statusOf } from '@/core/money/statuses'
import type { HistoryRow } from '@/core/records/serviceNames'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import { findText } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { moneyText } from '@/store/bindings'
import type { RecentTransactionLayout } from './recentLayout'

const makeStyles = ({ radius, size, space }: Theme) =>
  StyleSheet.create({
    card: {
      width: size(100),
      minHeight: size(100),
      justifyContent: 'space-between',
      alignItems: 'center',
      paddingHorizontal: space(1),
      borderRadius: radius.sheet,
    },
    amount: { textAlign: 'center' },
  })

/** The colour shows the direction, and a screen reader reads the text. */
const directions = new Map<string, Readonly<{ color: UiColor; text: TranslationKey }>>([
  ['DR', { color: 'moneyOut', text: 'passbook.debited' }],
  ['CR', { color: 'moneyIn', text: 'passbook.credited' }],
])

type Props = {
  row: HistoryRow
  names: NonNullable<RecentTransactionLayout['paramList']>
  index: number
  onPress: () => void
}

/** One of the user's last transactions, with its service and amount. */
export function RecentTransactionItem({ row, names, index, onPress }: Props) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const read = (name: string | undefined) => {
    const value = name === undefined ? undefined : readOwn(row, name)
    return isEmpty(value) ? '' : asText(value)
  }
  const caption = read(names.image)
  const major = read(names.mobile)
  const amount = major && moneyText(major, { grouped: true, code: 'before' })
  const direction = directions.get(read(names.amount).toUpperCase())
  const state = standsOut(row.TransactionStatus) ? statusOf(row.TransactionStatus) : undefined
  const word = (state ?? direction)?.text
  return (
    <CardView
      label={[`${caption} ${amount}`, word && findText(word)].filter(Boolean).join(', ')}
      onPress={onPress}
      style={styles.card}
    >
      <ConfiguredIcon
        icon={state ? { image: state.icon } : (resolveIcon(row.Image) ?? { svg: 'quillo-wallet-verticle' })}
        width={icon.tile}
        height={icon.tile}
        tint={state && uiColors[state.iconColor]}
      />
      <TextView kind="caption" numberOfLines={1} testLabel={`tv${caption || 'Service'}${index}`}>
        {caption}
      </TextView>
      <TextView
        kind="caption"
        weight="bold"
        color={direction?.color ?? 'textMuted'}
        style={styles.amount}
        testLabel={`tvClosingBal${index}`}
      >
        {amount}
      </TextView>
    </CardView>
  )
}
