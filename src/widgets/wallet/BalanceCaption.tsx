import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import type { BalanceCaptionOptions as Caption } from '@/core/records/balanceWidget'
import { getTitle } from '@/localisation/localised'
import { getCurrencyCode } from '@/store/bindings'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: 3, maxWidth: '100%' },
  /** A long label is cut off before the currency. */
  label: { flexShrink: 1 },
})

type Props = {
  caption: Caption | undefined
  /** While the amount is unknown, its currency is hidden, too. */
  isKnown: boolean
  testLabel: string
}

/** The label of a balance, with its currency before or after it. */
export function BalanceCaption({ caption = {}, isKnown, testLabel }: Props) {
  const look = { kind: 'caption', weight: 'semibold', color: 'white' } as const
  const isBefore = caption.currencyPosition === 'prefix'
  const currency = caption.showCurrency && isKnown && (
    <TextView {...look} testLabel="tvCurrency">
      {getCurrencyCode()}
    </TextView>
  )
  return (
    <View style={styles.row}>
      {isBefore && currency}
      <TextView isWording {...look} numberOfLines={1} testLabel={testLabel} style={styles.label}>
        {getTitle(caption.label) || 'NA'}
      </TextView>
      {!isBefore && currency}
    </View>
  )
}
