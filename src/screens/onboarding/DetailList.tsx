import { StyleSheet, View } from 'react-native'
import type { DetailRow } from '@/banking/kyc/detailRows'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { KycFileViewer } from '@/widgets/display/KycFileViewer'
import { ReceiptDetailRow } from '@/widgets/receipt/ReceiptDetailRow'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: size(40),
      paddingVertical: space(1),
      gap: space(2),
    },
    line: { borderBottomWidth: 1, borderBottomColor: uiColors.divider },
    label: { flexShrink: 1 },
    picture: { borderRadius: radius.field, overflow: 'hidden' },
  })

/** A photo that the user has just taken, or a button that opens the file which the bank has stored. */
function FileRow({ row, hasLine }: { row: DetailRow; hasLine: boolean }) {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  const { label, file, picture } = row
  return (
    <View style={[styles.row, hasLine && styles.line]}>
      <TextView color="textMuted" style={styles.label} testLabel="tvTitle">
        {label}
      </TextView>
      {picture ? (
        <View accessible role="img" aria-label={label} style={styles.picture}>
          <Picture source={picture} width={size(50)} height={size(50)} fit="cover" isPrivate />
        </View>
      ) : (
        <KycFileViewer file={file} label={label} isView />
      )}
    </View>
  )
}

/** The details of a person, one in each row. */
export const DetailList = ({ rows }: { rows: readonly DetailRow[] }) =>
  rows.map((row, index) => {
    const hasLine = index < rows.length - 1
    return row.file || row.picture ? (
      <FileRow key={row.name} row={row} hasLine={hasLine} />
    ) : (
      <ReceiptDetailRow key={row.name} {...row} hasLine={hasLine} />
    )
  })
