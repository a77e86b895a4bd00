import { TextView } from '@/components/text/TextView'
import type { BalanceCaptionOptions as Caption } from '@/core/records/balanceWidget'
import { getTitle } from '@/localisation/localised'
import { getCurrencyCode } from '@/store/bindings'

type Props = {
  caption: Caption | undefined
  /** While the amount is unknown, its currency is hidden, too. */
  isKnown: boolean
  testLabel: string
}

/** The label of a balance, with its currency before or after it. */
export function BalanceCaption({ caption = {}, isKnown, testLabel }: Props) {
  const label = getTitle(caption.label) || 'NA'
  const currency = caption.showCurrency && isKnown ? getCurrencyCode() : ''
  const words = caption.currencyPosition === 'prefix' ? [currency, label] : [label, currency]
  return (
    <TextView isWording kind="caption" weight="semibold" color="white" numberOfLines={1} testLabel={testLabel}>
      {words.join(' ').trim()}
    </TextView>
  )
}
