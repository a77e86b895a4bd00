/*
 * Draws a list as a table with two columns, service and amount. `TableDay` gives the date and the
 * column titles, and `TableRow` gives one payment below them. Both build their cells from the same
 * styles, so the titles stand above their values, and neither keeps any state.
 */
import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { getCurrencyCode } from '@/store/bindings'
import type { ListDay, RowProps } from './groupByDay'
import { tableTexts } from './transactionTexts'

const makeStyles = ({ uiColors, radius, space, touch }: Theme) => {
  // Both columns use this in the title line and in the payment rows, so their bottom borders meet
  // in one line. That also needs `alignItems: 'stretch'` on the row: if a long title wraps, the
  // amount's cell grows with it.
  const cell = {
    justifyContent: 'center',
    padding: space(2),
    borderColor: uiColors.divider,
    borderBottomWidth: 1,
  } as const
  return StyleSheet.create({
    date: { marginTop: space(2), padding: space(1), backgroundColor: uiColors.accentTint, borderRadius: radius.field },
    centred: { textAlign: 'center' },
    row: { flexDirection: 'row', alignItems: 'stretch', minHeight: touch, borderRadius: 0 },
    odd: { backgroundColor: uiColors.surfaceMuted },
    service: { ...cell, flex: 1 },
    /** Never cut off. */
    amount: { ...cell, minWidth: '35%', flexShrink: 0, alignItems: 'flex-end' },
  })
}

/** The date, and the titles of the columns below it. */
export function TableDay({ day }: Pick<ListDay, 'day'>) {
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <View>
      <View style={styles.date}>
        <TextView role="heading" kind="caption" weight="bold" style={styles.centred}>
          {day}
        </TextView>
      </View>
      <View style={styles.row}>
        <View style={styles.service}>
          <TextView isWording kind="caption" color="textMuted">
            {text('common.service')}
          </TextView>
        </View>
        <View style={styles.amount}>
          <TextView kind="caption" color="textMuted">
            {text('common.amount')} {getCurrencyCode(true)}
          </TextView>
        </View>
      </View>
    </View>
  )
}

/** One payment by card. */
export function TableRow({ item, roles, onPress }: RowProps) {
  const styles = useStyles(makeStyles)
  // The status isn't drawn as text. It is only part of the button's label, and `filter(Boolean)`
  // keeps empty parts from leaving stray commas there.
  const { title, amount, amountColor, status } = tableTexts(item.row, roles)
  // The shading follows the position in the whole list, not in the day: positions 1, 3 and 5 are
  // shaded, so a day that begins at position 3 begins with a shaded row.
  return (
    <TouchableButton
      label={[title, amount, status].filter(Boolean).join(', ')}
      disabled={!onPress}
      onPress={() => onPress?.(item.row)}
      type="TouchableOpacity"
      style={[styles.row, item.position % 2 === 1 && styles.odd]}
    >
      <View style={styles.service}>
        <TextView>{title}</TextView>
      </View>
      <View style={styles.amount}>
        <TextView weight="bold" color={amountColor}>
          {amount}
        </TextView>
      </View>
    </TouchableButton>
  )
}
