import { StyleSheet, View } from 'react-native'
import { useCapturing } from '@/components/layout/CaptureRegion'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: size(40),
      paddingHorizontal: space(2),
      gap: space(2),
      borderRadius: radius.field,
      backgroundColor: uiColors.surfaceMuted,
    },
    label: { flexShrink: 1 },
    hidden: { display: 'none' },
  })

type Props = {
  label: string
  /** Undefined while it is unknown. */
  amount: string | undefined
}

/** The balance of the wallet, now or after the payment. Pictures hide it, since users send them to people they paid. */
export function BalanceLine({ label, amount }: Props) {
  const styles = useStyles(makeStyles)
  return (
    <View style={[styles.box, useCapturing() && styles.hidden]}>
      <TextView isWording kind="caption" style={styles.label} testLabel="tvUpdatedBalLabel">
        {label}
      </TextView>
      {amount !== undefined && (
        <TextView weight="bold" color="accentText" testLabel="tvUpdatedBal">
          {amount}
        </TextView>
      )}
    </View>
  )
}
