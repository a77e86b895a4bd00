import { StyleSheet, View } from 'react-native'
import { useSpokenLine } from '@/components/layout/spokenLines'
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
    /** A long value breaks before the label does. */
    label: { flexShrink: 0, maxWidth: '50%' },
    value: { flex: 1, minWidth: 0, textAlign: textEnd() },
    /** Long words stand below their label, and don't line up with amounts. */
    block: { flexDirection: 'column', alignItems: 'stretch', gap: 0 },
  })

type Props = {
  label: string
  value: string
  isHighLight?: boolean
  /** The sum is the largest of all. */
  isTotal?: boolean
  /** It is heard with the total, which holds it. */
  isInTotal?: boolean
  /** Others nearby could use it, so it is heard only where it stands. */
  isSecret?: boolean
  /** A line parts it from the next row. */
  hasLine?: boolean
}

/** One detail of a payment: what it is, and its value. */
export function ReceiptDetailRow({ label, value, hasLine = false, ...kind }: Props) {
  const { isHighLight = false, isTotal = false, isInTotal = false, isSecret = false } = kind
  const styles = useStyles(makeStyles)
  useSpokenLine(label, value === NOTHING ? '' : value, !isInTotal && !isSecret)
  const isLarge = isTotal && isHighLight
  const isBlock = isLong(value)
  return (
    <View style={[styles.row, isBlock && styles.block, hasLine && styles.line]}>
      <TextView isWording color="textMuted" style={styles.label} testLabel="tvTitle">
        {label}
      </TextView>
      <TextView
        kind={isLarge ? 'figure' : 'body'}
        weight={isLarge ? 'bold' : 'semibold'}
        color={isHighLight ? 'accentText' : 'text'}
        style={!isBlock && styles.value}
        testLabel="tvStatus"
      >
        {value}
      </TextView>
    </View>
  )
}
