import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { getCardStyle } from '@/components/layout/CardView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ListLine } from '@/forms/records/recordLines'
import { amountWords, ListCellGrid } from './ListCellGrid'

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flex: 1, gap: theme.space(2) },
    group: {
      paddingVertical: theme.space(1),
      paddingHorizontal: theme.space(2),
      borderRadius: theme.radius.field,
      backgroundColor: theme.uiColors.accentTint,
    },
    centred: { textAlign: 'center' },
    separator: { height: 1, backgroundColor: theme.uiColors.divider },
    content: { flexGrow: 1, justifyContent: 'center', minHeight: theme.touch, borderRadius: theme.radius.card },
    card: { ...getCardStyle(theme), padding: theme.space(3) },
  })

const wordsOf = ({ cells }: ListLine) =>
  cells
    .flatMap((cell) => [cell.label, cell.kind === 'amount' ? amountWords(cell) : cell.kind !== 'none' && cell.value])
    .filter(Boolean)
    .join(', ')

type Props = {
  line: ListLine
  widths: readonly string[]
  withCard?: boolean
  hasSeparator: boolean
  /** Without it, the record can't be pressed. */
  onPress?: (line: ListLine) => void
}

/** One record. The first one of a group is below the group's title. */
export const RecordRow = memo(function RecordRow({ line, widths, withCard, hasSeparator, onPress }: Props) {
  const styles = useStyles(makeStyles)
  const look = [styles.content, withCard && styles.card]
  const content = <ListCellGrid cells={line.cells} widths={widths} />
  return (
    <View style={styles.row}>
      {line.group !== undefined && (
        <View style={styles.group}>
          <TextView weight="semibold" style={styles.centred} testLabel="tvHeader">
            {line.group}
          </TextView>
        </View>
      )}
      {line.group === undefined && hasSeparator && <View style={styles.separator} />}
      {onPress ? (
        <TouchableButton label={wordsOf(line)} onPress={() => onPress(line)} style={look}>
          {content}
        </TouchableButton>
      ) : (
        <View style={look}>{content}</View>
      )}
    </View>
  )
})
