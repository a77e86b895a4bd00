import { StyleSheet, View } from 'react-native'
import { useCapturing } from '@/components/layout/CaptureRegion'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { pairStyles } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { text } from '@/localisation/strings'
import { copy } from '@/navigation/phone/copy'
import { forCustomer } from '@/platform/app/build'
import { textEnd } from '@/platform/screen/mirror'
import type { Fact } from './receiptOf'

const makeStyles = ({ icon, uiColors, size, space, touch }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', minHeight: size(40), paddingVertical: space(1), gap: space(2) },
    line: { borderBottomWidth: 1, borderBottomColor: uiColors.divider },
    value: { textAlign: textEnd() },
    /** The icon stands next to the value and ends where the other rows do, although the area to touch is larger. */
    copy: { justifyContent: 'flex-end', marginVertical: -space(1), marginStart: icon.row - touch },
  })

/** One line of a receipt. */
export function FactRow({ fact, hasLine }: { fact: Fact; hasLine: boolean }) {
  const { label, value, notes = [], copied } = fact
  const styles = useStyles(makeStyles)
  const pair = pairStyles(value, ...notes)
  const isCapturing = useCapturing()
  return (
    <View style={[styles.row, hasLine && styles.line]}>
      <TextView isWording color="textMuted" style={pair.label}>
        {label}
      </TextView>
      <View style={pair.value}>
        <TextView weight="semibold" style={styles.value}>
          {value}
        </TextView>
        {notes.map((note) => (
          <TextView key={note} kind="caption" color="textMuted" style={styles.value}>
            {note}
          </TextView>
        ))}
      </View>
      {copied && !isCapturing && (
        <ImageTextButton
          label={`${text('passbook.copy')} ${copied.label}`}
          icon={forCustomer('ic_copy_ca', 'ic_copy_pa')}
          onPress={() => void copy(copied.value)}
          testLabel={copied.testLabel ?? 'itbCopyWalletId'}
          style={styles.copy}
        />
      )}
    </View>
  )
}
