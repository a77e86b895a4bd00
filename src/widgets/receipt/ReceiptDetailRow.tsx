import { StyleSheet, View } from 'react-native'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { pairStyles } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isLong, NOTHING } from '@/banking/receipt/receiptRows'
import { textEnd } from '@/platform/screen/mirror'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(40),
      paddingVertical: space(1),
      gap: space(2),
    },
    line: { borderBottomWidth: 1, borderBottomColor: uiColors.divider },
    value: { textAlign: textEnd() },
    /** For a value without a label. */
    alone: { width: '100%', textAlign: 'center' },
    /** Long texts are below their label, not in the column of the amounts. */
    block: { flexDirection: 'column', alignItems: 'stretch', gap: 0 },
  })

type Props = {
  label: string
  value: string
  isHighLight?: boolean
  /** If it is highlighted, too, the font is larger. */
  isTotal?: boolean
  /** The total includes this amount, so screen readers don't read it when the page opens. */
  isInTotal?: boolean
  /** People nearby could use it, so screen readers don't read it when the page opens. */
  isSecret?: boolean
  /** Draws a line between this row and the next one. */
  hasLine?: boolean
  /** The test labels of both texts. */
  titleLabel?: string
  valueLabel?: string
}

/** One detail of a payment: its label and its value. */
export function ReceiptDetailRow({ label, value, hasLine = false, ...rest }: Props) {
  const { isHighLight = false, isTotal = false, isInTotal = false, isSecret = false } = rest
  const { titleLabel = 'tvTitle', valueLabel = 'tvStatus' } = rest
  const styles = useStyles(makeStyles)
  useSpokenLine(label, value === NOTHING ? '' : value, !isInTotal && !isSecret)
  const isLarge = isTotal && isHighLight
  const isBlock = isLong(value)
  const pair = pairStyles(value)
  return (
    <View style={[styles.row, isBlock && styles.block, hasLine && styles.line]}>
      {label !== '' && (
        <TextView isWording color="textMuted" style={pair.label} testLabel={titleLabel}>
          {label}
        </TextView>
      )}
      <TextView
        kind={isLarge ? 'figure' : 'body'}
        weight={isLarge ? 'bold' : 'semibold'}
        color={isHighLight ? 'accentText' : 'text'}
        style={label === '' ? styles.alone : !isBlock && [pair.value, styles.value]}
        testLabel={valueLabel}
      >
        {value}
      </TextView>
    </View>
  )
}
