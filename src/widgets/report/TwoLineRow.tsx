/*
 * Draws a payment or record as an optional icon beside stacked lines of text. The caller's `texts`
 * function turns the row and its roles into wording and colours, so one layout serves several
 * kinds of records. The content is built once, then wrapped in a plain view or in a button,
 * depending on `onPress`. What a screen reader hears depends on the same choice.
 */
import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { HistoryRow } from '@/core/records/serviceNames'
import { useText } from '@/localisation/strings'
import type { RowProps, Roles } from './groupByDay'
import type { TwoLines } from './transactionTexts'

/**
 * The width and height of the round area behind the icon, before the theme scales it. The dividing
 * line also starts from it, so both move together.
 */
const PAD = 37

/** The style of a row in a list of payments, for other content, too: `useStyles(getRowStyle)`. */
export const getRowStyle = ({ size, space }: Theme): ViewStyle => ({
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: size(57),
  paddingVertical: space(2),
  paddingHorizontal: space(4),
  gap: space(2),
  borderRadius: 0,
})

/**
 * The line starts where the texts start: after the row's padding `space(4)`, the icon's area and
 * the gap `space(2)`. The padding and the gap repeat the values in `getRowStyle`, so a change
 * there is needed here too. `whole` comes later in the style array and replaces that start for
 * rows without an icon.
 */
const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    line: {
      position: 'absolute',
      top: 0,
      start: space(4) + size(PAD) + space(2),
      end: space(4),
      height: 1,
      backgroundColor: uiColors.divider,
    },
    whole: { start: space(4) },
    pad: {
      width: size(PAD),
      height: size(PAD),
      borderRadius: size(PAD) / 2,
      backgroundColor: uiColors.accentTint,
      alignItems: 'center',
      justifyContent: 'center',
    },
    texts: { flex: 1 },
    pair: { flexDirection: 'row', justifyContent: 'space-between', gap: space(2) },
    /** If both don't fit into one line, the second one moves below the first. */
    wrapping: { flexWrap: 'wrap', rowGap: 0 },
    note: { marginStart: 'auto' },
    /** Browsers break long words only with `minWidth: 0`. */
    start: { flexShrink: 1, minWidth: 0 },
    /** Never cut off. */
    amount: { flexShrink: 0 },
  })

type Props = RowProps & {
  texts: (row: HistoryRow, roles: Roles) => TwoLines
  /** Draws a line between this row and the one above. */
  hasLine?: boolean
  /** Saved records have no icon. */
  hasIcon?: boolean
}

/** One payment or record, with its name and amount. */
export function TwoLineRow(props: Props) {
  // By default the row at position 0 has no line above it. Positions run through the whole list,
  // so the first row of a later day does get one, unless the caller passes `hasLine={false}`.
  const { item, roles, texts, hasLine = item.position > 0, hasIcon = true, onPress, onDelete } = props
  // Renamed because `texts` returns an `icon` as well.
  const { icon: sides, uiColors } = useTheme()
  const rowStyle = useStyles(getRowStyle)
  const styles = useStyles(makeStyles)
  const text = useText()
  const {
    icon,
    iconColor,
    title,
    detail,
    amount,
    amountColor,
    note,
    noteColor = 'textMuted',
    ...more
  } = texts(item.row, roles)
  const { above, below, status } = more
  // `above` is turned into a boolean because React Native fails on an empty string outside a text
  // element. The icon carries the status only if the row can't be pressed; otherwise it would be
  // read twice.
  const content = (
    <>
      {hasLine && <View style={[styles.line, !hasIcon && styles.whole]} />}
      {hasIcon && (
        // The name of a button contains the status already.
        <View {...(status && !onPress && { accessible: true, role: 'img', 'aria-label': status })} style={styles.pad}>
          <ConfiguredIcon
            icon={resolveIcon(icon)}
            width={sides.row}
            height={sides.row}
            tint={iconColor && uiColors[iconColor]}
          />
        </View>
      )}
      <View style={styles.texts}>
        {!!above && <TextView weight="semibold">{above}</TextView>}
        <View style={styles.pair}>
          <TextView weight="semibold" style={styles.start}>
            {title}
          </TextView>
          <TextView weight="bold" color={amountColor} style={styles.amount}>
            {amount}
          </TextView>
        </View>
        <View style={[styles.pair, styles.wrapping]}>
          <TextView kind="caption" color="textMuted" numberOfLines={1}>
            {detail}
          </TextView>
          <TextView kind="caption" color={noteColor} numberOfLines={1} style={styles.note}>
            {note}
          </TextView>
        </View>
        {below && (
          <View style={styles.pair}>
            {below.map((one, position) => (
              <TextView key={position} kind="caption" color="textMuted" style={styles.start}>
                {one}
              </TextView>
            ))}
          </View>
        )}
      </View>
    </>
  )
  // A row that gets `onDelete` but no `onPress` ends here, without the delete action for screen
  // readers. `SwipeRow` always passes an `onPress`, so its rows become buttons.
  if (!onPress) return <View style={rowStyle}>{content}</View>
  // Empty parts are left out of the label. A row with only a title, amount, detail and note reads
  // "Rent, 5000 Ks, 0925 - May, Monthly".
  return (
    <TouchableButton
      label={[above, title, amount, status, detail, note, ...(below ?? [])].filter(Boolean).join(', ')}
      onPress={() => onPress(item.row)}
      type="TouchableOpacity"
      testLabel={`btnReportPress${item.position}`}
      {...(onDelete && {
        accessibilityActions: [{ name: 'delete', label: text('common.delete') }],
        // The name of the action isn't checked, since "delete" is the only one offered. A second
        // action would need a check here.
        onAccessibilityAction: () => onDelete(item.row),
      })}
      style={rowStyle}
    >
      {content}
    </TouchableButton>
  )
}
