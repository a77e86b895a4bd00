import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { textEnd } from '@/platform/screen/mirror'

const makeStyles = ({ inks, size, space }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(40),
      paddingVertical: space(1),
      gap: space(2),
    },
    line: { borderBottomWidth: 1, borderBottomColor: inks.line },
    /** A long value breaks before the label does. */
    label: { flexShrink: 0, maxWidth: '50%' },
    value: { flex: 1, minWidth: 0, textAlign: textEnd() },
  })

type Props = {
  label: string
  value: string
  isHighLight?: boolean
  /** The sum is the largest of all. */
  isTotal?: boolean
  /** A line parts it from the next row. */
  hasLine?: boolean
}

/** One detail of a payment: what it is, and its value. */
export function ReceiptDetailRow({ label, value, isHighLight = false, isTotal = false, hasLine = false }: Props) {
  const styles = useStyles(makeStyles)
  const isLarge = isTotal && isHighLight
  return (
    <View style={[styles.row, hasLine && styles.line]}>
      <TextView isWording ink="quiet" style={styles.label} testLabel="tvTitle">
        {label}
      </TextView>
      <TextView
        kind={isLarge ? 'figure' : 'body'}
        weight={isLarge ? 'bold' : 'semibold'}
        ink={isHighLight ? 'tone' : 'ink'}
        style={styles.value}
        testLabel="tvStatus"
      >
        {value}
      </TextView>
    </View>
  )
}
